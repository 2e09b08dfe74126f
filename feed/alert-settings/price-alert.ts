/*
 * Reads and changes the rows of price_alerts through the backend client. Switching and deleting
 * find an alert by its id and select it back, so that savedRow is given the row that was changed,
 * or null when no row matched.
 */
import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { rowsOf, savedRow } from "~/core/backend/rows";
import { insertOnce } from "~/core/backend/stored-once";
import type { NewPriceAlert } from "./price-alert-schema";

export type PriceAlert = Tables<"price_alerts">;

const table = () => getBackendClient().from("price_alerts");

export const priceAlerts = (userId: string) =>
  queryOptions({
    queryKey: ["price-alerts", userId],
    meta: { shows: ["price_alerts"] },
    queryFn: () => rowsOf(table().select("*").eq("user_id", userId).order("created_at", { ascending: false })),
    // Read at each visit, since the backend triggers alerts by itself.
    refetchOnMount: "always",
  });

export async function createPriceAlert(userId: string, alert: NewPriceAlert): Promise<void> {
  // The last three keys follow the spread, so they win over keys of the same name in alert. A new
  // alert therefore starts enabled and not yet triggered.
  await insertOnce("price_alerts", { ...alert, user_id: userId, is_triggered: false, is_enabled: true });
}

export const switchPriceAlert = (id: string, is_enabled: boolean): Promise<PriceAlert> =>
  savedRow(table().update({ is_enabled }).eq("id", id).select("*").maybeSingle(), "Failed to toggle alert");

export async function deletePriceAlert(id: string): Promise<void> {
  await savedRow(table().delete().eq("id", id).select("id").maybeSingle(), "Failed to delete alert");
}
