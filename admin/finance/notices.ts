import { getBackendClient } from "~/core/backend/client";
import type { TablesInsert } from "~/core/backend/database.gen";
import { rowsOf } from "~/core/backend/rows";

export type Notice = Pick<TablesInsert<"notifications">, "title" | "message" | "type" | "link">;

/** Tells somebody of their payment in the app. Only they can read the notice, so no row is asked back. */
export const notify = (user_id: string, notice: Notice) =>
  rowsOf(
    getBackendClient()
      .from("notifications")
      .insert({ ...notice, user_id }),
  );
