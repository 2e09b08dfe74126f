/*
 * Holds the writes that staff make to announcements: saving, publishing, pinning and deleting.
 * Each is a mutation that names the changed table and the words for success or failure. After a
 * save, a change of publication or a deletion, `trace` also adds an entry to the audit log;
 * pinning leaves none.
 */
import { decide, remove } from "~/admin/decide";
import { AdminActionType, AdminModule, logAdminAction } from "~/admin/log-admin-action";
import { saveEdited } from "~/admin/save-edited";
import { getBackendClient } from "~/core/backend/client";
import { insertOnce } from "~/core/backend/stored-once";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { say } from "~/core/say";
import type { Announcement } from "./announcements";

/**
 * The list's query has the same table name in its meta.shows, so the two have to stay alike.
 */
const changes = ["announcements"] as const;

interface Trace {
  actionType: string;
  /** The words for what was done, which the audit log puts before the title. */
  done: string;
  metadata?: Partial<Announcement>;
}

/**
 * Nobody waits for the log: `void` drops the promise, so the mutation ends without it. "Updated"
 * and the title "Gold" give "Updated announcement: Gold".
 */
const trace = ({ id, title }: Pick<Announcement, "id" | "title">, { actionType, done, metadata }: Trace): void =>
  void logAdminAction({
    actionType,
    module: AdminModule.ANNOUNCEMENTS,
    description: `${done} announcement: ${title}`,
    targetType: "announcement",
    targetId: id,
    targetName: title,
    metadata,
  });

/**
 * What the editor may write. The pin is not part of it and is changed by usePinAnnouncement alone.
 */
export type AnnouncementText = Pick<
  Announcement,
  "title" | "content" | "category" | "image_url" | "is_published" | "scheduled_at"
>;

/** Adds an announcement, or changes the one that was opened. */
export const useSaveAnnouncement = (opened: Announcement | undefined) =>
  useSingleMutation({
    mutationKey: ["admin-announcements", "save"],
    mutationFn: (text: AnnouncementText) =>
      opened ? saveEdited("announcements", opened, text) : insertOnce("announcements", text),
    // Works from the stored row, since a new announcement has no id until it is stored.
    onSuccess: (stored) => {
      const { category, is_published } = stored;
      trace(stored, {
        actionType: opened ? AdminActionType.ANNOUNCEMENT_UPDATE : AdminActionType.ANNOUNCEMENT_CREATE,
        done: opened ? "Updated" : "Created",
        metadata: { category, is_published },
      });
    },
    meta: {
      changes,
      done: opened ? "Announcement updated!" : "Announcement created!",
      failed: opened ? "Failed to update announcement" : "Failed to create announcement",
    },
  });

export const usePublishAnnouncement = (id: string) =>
  useSingleMutation({
    mutationKey: ["admin-announcements", id, "published"],
    // The first object says which row is meant and what state it is in, the second what to write.
    // Publishing looks for is_published false and writes true, so a row that somebody else has
    // published meanwhile no longer matches.
    mutationFn: (is_published: boolean, { client }) =>
      decide("announcements", { id, is_published: !is_published }, { is_published }, client),
    // The message and the log follow the row that came back, not the value that was asked for.
    onSuccess: (stored) => {
      const isOut = stored.is_published;
      say("success", isOut ? "Announcement published!" : "Announcement unpublished");
      trace(stored, {
        actionType: isOut ? "announcement_publish" : "announcement_unpublish",
        done: isOut ? "Published" : "Unpublished",
        metadata: { is_published: isOut },
      });
    },
    meta: { changes, failed: "Failed to update status" },
  });

export const usePinAnnouncement = (id: string) =>
  useSingleMutation({
    mutationKey: ["admin-announcements", id, "pinned"],
    // As with publishing, the row has to be in the opposite state: unpinning looks for is_pinned
    // true.
    mutationFn: (is_pinned: boolean, { client }) =>
      decide("announcements", { id, is_pinned: !is_pinned }, { is_pinned }, client),
    onSuccess: (stored) => say("success", stored.is_pinned ? "Announcement pinned!" : "Announcement unpinned"),
    meta: { changes, failed: "Failed to update pin status" },
  });

/** Reads the title first, since the audit log names the announcement as it was in the end. */
async function deleteAnnouncement(id: string): Promise<void> {
  // If this yields no title, the deletion still goes on and the log says "Unknown".
  const { data } = await getBackendClient().from("announcements").select("title").eq("id", id).maybeSingle();
  await remove("announcements", id);
  // Comes after the awaited removal, so a deletion that throws leaves no entry in the log.
  trace({ id, title: data?.title ?? "Unknown" }, { actionType: "announcement_delete", done: "Deleted" });
}

export const useDeleteAnnouncement = () =>
  useSingleMutation({
    mutationKey: ["admin-announcements", "delete"],
    mutationFn: deleteAnnouncement,
    meta: { changes, done: "Announcement deleted!", failed: "Failed to delete announcement" },
  });
