import { queryOptions, useQuery } from "@tanstack/react-query";
import { useState } from "react";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { rowsOf } from "~/core/backend/rows";
import { useLiveRows } from "~/core/backend/use-live-rows";

type CampaignEvent = Tables<"campaign_events">;

const most = 100;

const newestEvents = queryOptions({
  queryKey: ["live-campaign-events"],
  meta: { shows: ["campaign_events"] },
  queryFn: () =>
    rowsOf(
      getBackendClient().from("campaign_events").select("*").order("created_at", { ascending: false }).limit(most),
    ),
  refetchOnMount: "always",
});

/** Puts lists of events together, the newest first. An event that is in several of them counts once. */
export function newestOf<Row extends { id: string; created_at: string }>(...lists: Row[][]): Row[] {
  const rows = new Map(lists.flat().map((row) => [row.id, row]));
  return [...rows.values()]
    .sort((one, other) => Date.parse(other.created_at) - Date.parse(one.created_at))
    .slice(0, most);
}

/** What people do with campaigns right now, while the page is shown. */
export function useLiveCampaignEvents(): CampaignEvent[] {
  const { data: stored = [], refetch } = useQuery(newestEvents);
  const [arrived, setArrived] = useState<CampaignEvent[]>([]);
  useLiveRows("campaign-events-realtime", [{ table: "campaign_events", event: "INSERT" }], {
    onChange: (change) => setArrived((events) => newestOf([change.new as CampaignEvent], events)),
    onSubscribed: () => void refetch(),
  });
  return newestOf(stored, arrived);
}
