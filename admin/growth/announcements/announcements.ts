import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { allRows } from "~/core/backend/rows";
import { cutText } from "~/core/cut-text";
import { currentTime } from "~/ui/clock";

export type Announcement = Tables<"announcements">;

export type AnnouncementStatus = "scheduled" | "published" | "draft";

/** Followers see a published announcement only when its time has come, so until then it counts as scheduled. */
export function deriveAnnouncementStatus({
  is_published,
  scheduled_at,
}: Pick<Announcement, "is_published" | "scheduled_at">): AnnouncementStatus {
  if (scheduled_at && new Date(scheduled_at).getTime() > currentTime()) return "scheduled";
  return is_published ? "published" : "draft";
}

/** The beginning of the text, without the most frequent signs of Markdown. */
export const excerptOf = (content: string): string => `${cutText(content.replace(/[#*`]/g, ""), 150)}...`;

/** The pinned first, then the newest. */
export const announcements = queryOptions({
  queryKey: ["admin-announcements"],
  meta: { shows: ["announcements"] },
  queryFn: () =>
    allRows((from, to) =>
      getBackendClient()
        .from("announcements")
        .select("*")
        .order("is_pinned", { ascending: false })
        .order("created_at", { ascending: false })
        .order("id")
        .range(from, to),
    ),
  refetchOnMount: "always",
});
