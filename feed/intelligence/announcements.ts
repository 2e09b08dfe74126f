/*
 * Reads the published announcements, marks those the user has opened, and records new openings.
 * The list and the user's reads are two queries joined here by identifier, under one cache key.
 */
import { queryOptions, useMutation, useQuery } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { quoted, rowsOf } from "~/core/backend/rows";
import { useAuth } from "~/core/session/use-auth";
import { rightNow } from "~/ui/clock";

export interface Announcement extends Tables<"announcements"> {
  /**
   * Not a column: it is added after the read, and is missing when nobody is signed in.
   */
  is_read?: boolean;
}

async function readPublished(category: string): Promise<Announcement[]> {
  // A row without a schedule shows at once, one with a schedule from that time on. The time is
  // quoted because its dots and colons have a meaning in the filter's syntax.
  const published = getBackendClient()
    .from("announcements")
    .select("*")
    .eq("is_published", true)
    .or(`scheduled_at.is.null,scheduled_at.lte.${quoted(rightNow().toISOString())}`);
  const wanted = category === "all" ? published : published.eq("category", category);
  return rowsOf(wanted.order("is_pinned", { ascending: false }).order("created_at", { ascending: false }));
}

async function readOpened(userId: string): Promise<Set<string>> {
  const { data } = await getBackendClient().from("announcement_reads").select("announcement_id").eq("user_id", userId);
  // A failed read gives no data and thus an empty set: everything then looks unread, but the list
  // still shows.
  return new Set(data?.map(({ announcement_id }) => announcement_id));
}

/**
 * The user is part of the key, so one user's read marks never show for another.
 */
const publishedAnnouncements = (category: string, userId: string | undefined) =>
  queryOptions({
    queryKey: ["announcements", category, userId],
    meta: { shows: ["announcements", "announcement_reads"] },
    queryFn: async () => {
      if (!userId) return readPublished(category);
      // Neither read needs the other's result, so they run side by side.
      const [published, opened] = await Promise.all([readPublished(category), readOpened(userId)]);
      return published.map((row) => ({ ...row, is_read: opened.has(row.id) }));
    },
  });

/** Staff name and colour them. */
export const announcementCategories = queryOptions({
  queryKey: ["announcement-categories", "looks"],
  meta: { shows: ["announcement_categories"], fillsIn: true },
  queryFn: () => rowsOf(getBackendClient().from("announcement_categories").select("name, slug, color")),
});

/**
 * One shared array, so the value keeps its identity between renders while nothing is loaded.
 */
const none: Announcement[] = [];

/** What the platform has to say: the pinned first, then the newest. A category's slug narrows it, "all" doesn't. */
export function usePublishedAnnouncements(category: string) {
  const { user } = useAuth();
  const { data: announcements = none, isLoading } = useQuery(publishedAnnouncements(category, user?.id));
  return { announcements, isLoading };
}

/** Remembers by its identifier that the user has opened an announcement. */
export function useMarkAnnouncementRead() {
  const { user } = useAuth();
  return useMutation({
    // Opening the same announcement twice is no error: the row that exists stays as it is.
    mutationFn: async (id: string) => {
      if (!user) throw new Error("Must be logged in");
      await rowsOf(
        getBackendClient()
          .from("announcement_reads")
          .upsert({ user_id: user.id, announcement_id: id }, { ignoreDuplicates: true }),
      );
    },
    meta: { changes: ["announcement_reads"] },
  });
}
