import { queryOptions, skipToken } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { rowsOf } from "~/core/backend/rows";

export type ContentAppeal = Tables<"content_appeals">;

/** The user's appeals against what moderators decided, newest first. */
export const contentAppeals = (userId: string) =>
  queryOptions({
    queryKey: ["content-appeals", userId],
    meta: { shows: ["content_appeals"] },
    queryFn: () =>
      rowsOf(
        getBackendClient()
          .from("content_appeals")
          .select("*")
          .eq("user_id", userId)
          .order("created_at", { ascending: false }),
      ),
    // The page isn't told when staff have decided.
    refetchOnMount: "always",
  });

/** The beginning of the text that was taken down with this decision. It stands in the notice that its author got. */
export const takenDown = (itemId: string | null) =>
  queryOptions({
    queryKey: ["taken-down", itemId],
    meta: { shows: ["notifications"] },
    queryFn: itemId
      ? async () => {
          const notices = getBackendClient().from("notifications").select("message");
          const [notice] = await rowsOf(notices.eq("link", `/appeals?item=${itemId}`).limit(1));
          return notice?.message ?? null;
        }
      : skipToken,
  });
