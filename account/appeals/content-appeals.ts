import { queryOptions } from "@tanstack/react-query";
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
    // Staff decide while nobody tells the page.
    refetchOnMount: "always",
  });
