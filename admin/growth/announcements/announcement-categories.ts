import { queryOptions, useQuery } from "@tanstack/react-query";
import { z } from "zod";
import { decide, remove } from "~/admin/decide";
import { saveEdited } from "~/admin/save-edited";
import { unlessTaken } from "~/admin/unless-taken";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { rowsOf } from "~/core/backend/rows";
import { insertOnce } from "~/core/backend/stored-once";
import { useSingleMutation } from "~/core/query/use-single-mutation";

export type AnnouncementCategory = Tables<"announcement_categories">;

/** The rules for a category. The user reads the first one that is broken. */
export const announcementCategorySchema = z.object({
  name: z.string().trim().min(1, "Name is required").max(50, "Name must be less than 50 characters"),
  slug: z
    .string()
    .trim()
    .min(1, "Slug is required")
    .max(50, "Slug must be less than 50 characters")
    .regex(/^[a-z0-9-]+$/, "Slug must contain only lowercase letters, numbers, and hyphens"),
  color: z.string().regex(/^#[0-9a-fA-F]{6}$/, "Invalid color format"),
});

type CategoryForm = z.output<typeof announcementCategorySchema>;

export const announcementCategories = queryOptions({
  queryKey: ["announcement-categories"],
  meta: { shows: ["announcement_categories"] },
  queryFn: () =>
    rowsOf(getBackendClient().from("announcement_categories").select("*").order("sort_order").order("name")),
  // Sorted here, so that a category that was moved shows its new place at once and the next press on an arrow starts
  // from there.
  select: (categories) => [...categories].sort((one, other) => one.sort_order - other.sort_order),
});

const none: AnnouncementCategory[] = [];

/** The categories in the order that staff gave them; none until they are read. */
export const useAnnouncementCategories = (): AnnouncementCategory[] => useQuery(announcementCategories).data ?? none;

const changes = ["announcement_categories"] as const;

/** Adds a category, or changes the one that was opened. */
export const useSaveAnnouncementCategory = (opened: AnnouncementCategory | undefined) =>
  useSingleMutation({
    mutationKey: ["announcement-categories", "save"],
    mutationFn: (category: CategoryForm) =>
      unlessTaken(
        opened
          ? saveEdited("announcement_categories", opened, category)
          : insertOnce("announcement_categories", { ...category, sort_order: 0 }),
        "Another category has this slug already. Choose a different one.",
      ),
    meta: { changes, failed: "The category couldn't be saved" },
  });

export const useDeleteAnnouncementCategory = () =>
  useSingleMutation({
    mutationKey: ["announcement-categories", "delete"],
    mutationFn: (id: string) => remove("announcement_categories", id),
    meta: { changes, failed: "The category couldn't be deleted" },
  });

/** Gives each category its place in the list, from 0 on. */
export const useReorderAnnouncementCategories = () =>
  useSingleMutation({
    mutationKey: ["announcement-categories", "order"],
    mutationFn: async (categories: AnnouncementCategory[], { client }) => {
      await Promise.all(
        categories.map(({ id }, sort_order) => decide("announcement_categories", { id }, { sort_order }, client)),
      );
    },
    meta: { changes, failed: "Failed to update some categories", reason: "unsaid" },
  });
