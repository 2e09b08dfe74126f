/*
 * Carries out the bulk actions on selected content. The hook picks a function from `actions`,
 * awaits it and reports the number it returns; a thrown error skips the success message and fails
 * the mutation. Approving and flagging write only to the moderation queue, from which the status
 * of the items is worked out when they are read again, while deleting removes the rows themselves.
 */
import { deleteSelected } from "~/admin/selected-rows";
import { getBackendClient } from "~/core/backend/client";
import { missingRight, oneOrNone, rowsOf } from "~/core/backend/rows";
import { unlessDone } from "~/core/backend/stored-once";
import { newId } from "~/core/new-id";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { say } from "~/core/say";
import type { ContentItem, ContentKind } from "./content-items";

export type ContentAction = "approve" | "delete" | "flag";

const idsOf = (items: ContentItem[]) => items.map(({ id }) => id);

/** Declares all flags on these items unfounded. */
async function approve(items: ContentItem[]): Promise<number> {
  // Updates the flags whatever their status, so earlier rejections are lifted too. A locked topic
  // still reads as removed, because that comes from its lock.
  const approved = await rowsOf(
    getBackendClient()
      .from("moderation_queue")
      .update({ status: "approved" })
      .in("content_id", idsOf(items))
      .select("id"),
  );
  // Without the right to do this nothing changes, and there is no error either.
  if (approved.length === 0 && items.some(({ reports }) => reports > 0)) throw new Error(missingRight);
  // Counts items, not flags: two items with three flags between them give 2.
  return items.length;
}

/** The tables whose rows can be deleted here. Accounts are deleted elsewhere. */
const deletable: Partial<Record<ContentKind, "forum_topics" | "feed_posts">> = {
  forum_posts: "forum_topics",
  feed_posts: "feed_posts",
};

export const canDelete = (kind: ContentKind): boolean => kind in deletable;

async function remove(items: ContentItem[]): Promise<number> {
  // The first item's kind decides the table for all ids, so kinds must not be mixed. An empty
  // selection or a profile finds no table and gives 0.
  const table = items[0] && deletable[items[0].type];
  return table ? deleteSelected(table, idsOf(items)) : 0;
}

const flagTypes: Record<ContentKind, string> = {
  forum_posts: "forum_topic",
  feed_posts: "feed_post",
  profiles: "profile",
};

async function flag(items: ContentItem[]): Promise<number> {
  // The ids are made here, so that the look-up below can ask for the very row that the insert
  // sent.
  const flags = items.map(({ id, type, title, content, author_id }) => ({
    id: newId(),
    content_id: id,
    content_type: flagTypes[type],
    content: title ?? content,
    user_id: author_id,
    status: "pending_review",
    categories: ["manual_flag"],
    severity: "medium",
    confidence_score: 1,
    reason: "Manually flagged by admin",
  }));
  // A function, because the insert and the look-up each need a request of their own.
  const queue = () => getBackendClient().from("moderation_queue");
  await unlessDone<unknown>(rowsOf(queue().insert(flags)), () =>
    // The insert stores all flags or none, so one of them tells whether it has worked.
    oneOrNone(
      queue()
        .select("id")
        .eq("id", flags[0]?.id ?? "")
        .maybeSingle(),
    ),
  );
  return items.length;
}

/**
 * `done` ends the message, as in "3 item(s) flagged".
 */
const actions = {
  approve: { run: approve, done: "approved" },
  delete: { run: remove, done: "deleted" },
  flag: { run: flag, done: "flagged" },
};

interface BulkAction {
  action: ContentAction;
  /** All items are of one kind. */
  items: ContentItem[];
}

export const useContentAction = () =>
  useSingleMutation({
    mutationKey: ["content-action"],
    mutationFn: async ({ action, items }: BulkAction) => {
      const { run, done } = actions[action];
      say("success", `${await run(items)} item(s) ${done}`);
    },
    meta: { changes: ["moderation_queue", "forum_topics", "feed_posts"], failed: "Action failed" },
  });
