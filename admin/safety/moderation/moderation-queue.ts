/*
 * Reads the flagged items for the queue and writes the decisions about them. A filter choice
 * becomes a database query, the rows get their authors' names from a second read, and a decision
 * goes out through `reviewItem`, with `logReview` to record it afterwards. `isWaiting` and
 * `isUrgent` hold the shared meaning of undecided and pressing, so that lists, cards and figures
 * agree.
 */
import { queryOptions } from "@tanstack/react-query";
import { decide } from "~/admin/decide";
import type { Verdict } from "~/admin/decision-buttons";
import { AdminActionType, AdminModule, logAdminAction } from "~/admin/log-admin-action";
import { nameOf, peopleOf } from "~/admin/people-of";
import { reviewStamp } from "~/admin/review-stamp";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { firstRows } from "~/core/backend/rows";

export type ModerationQueueItem = Tables<"moderation_queue">;

/**
 * `author` is no column of the table: the query adds it after reading.
 */
export type ListedItem = ModerationQueueItem & { author: string };

/** Both mean that an item is undecided: detectors store one word, and staff the other. */
const waiting = ["pending", "pending_review"];

export const isWaiting = ({ status }: Pick<ModerationQueueItem, "status">): boolean => waiting.includes(status);

export const isUrgent = ({ severity }: Pick<ModerationQueueItem, "severity">): boolean =>
  severity === "critical" || severity === "high";

interface QueueChoice {
  /** "pending", "approved", "rejected" or "all". */
  status: string;
  /** Or "all". */
  severity: string;
}

const mostListed = 100;

/** The flagged items, the newest first. */
export const moderationQueue = ({ status, severity }: QueueChoice) =>
  queryOptions({
    queryKey: ["moderation-queue", status, severity],
    meta: { shows: ["moderation_queue", "profiles"] },
    // The status "pending" asks for both waiting words, while "rejected" asks for itself alone.
    // Ordering by `id` after the time settles ties, so items flagged at the same moment keep their
    // places from read to read. The name lookup needs the user ids and so has to wait for the
    // items.
    queryFn: async (): Promise<ListedItem[]> => {
      let chosen = getBackendClient().from("moderation_queue").select("*");
      if (status !== "all") chosen = chosen.in("status", status === "pending" ? waiting : [status]);
      if (severity !== "all") chosen = chosen.eq("severity", severity);
      const newest = chosen.order("created_at", { ascending: false }).order("id");
      const items = await firstRows(mostListed, (most) => newest.limit(most));
      const people = await peopleOf(items.map(({ user_id }) => user_id));
      return items.map((item) => ({ ...item, author: nameOf(people.get(item.user_id ?? ""), "Unknown") }));
    },
    // New items may have been flagged since the last visit.
    refetchOnMount: "always",
  });

/**
 * Hands `decide` the id with the status the reviewer saw, kept apart from the new values, which
 * carry verdict, notes and review stamp.
 */
export const reviewItem = ({ id, status: shown }: ModerationQueueItem, status: Verdict, notes: string) =>
  decide("moderation_queue", { id, status: shown }, { status, admin_notes: notes, ...reviewStamp() });

/**
 * Takes the verdict as an argument because the item still carries its old status.
 */
export const logReview = ({ id, content_type, severity, categories }: ModerationQueueItem, status: Verdict) =>
  logAdminAction({
    actionType: AdminActionType.CONTENT_MODERATION,
    module: AdminModule.CONTENT,
    description: `${status === "approved" ? "Approved" : "Rejected"} flagged ${content_type}`,
    targetType: "moderation_item",
    targetId: id,
    metadata: { severity, categories, action: status },
  });
