/*
 * Joins the query for the chosen log with rows that arrive by subscription, and returns the
 * query's result with only `data` replaced.
 */
import { useQuery } from "@tanstack/react-query";
import { useState } from "react";
import { useLiveRows } from "~/core/backend/use-live-rows";
import { rightNow } from "~/ui/clock";
import { type LogChoice, mergedLog, type SystemAnalyticsEvent, systemEvents } from "./analytics-log";

/** The log as it is chosen, with what happens while the page is open at its top. */
export function useSystemEvents(choice: LogChoice) {
  const events = useQuery(systemEvents(choice));
  // Outlives a change of choice, so `mergedLog` has to filter it again on each render.
  const [live, setLive] = useState<SystemAnalyticsEvent[]>([]);
  useLiveRows("analytics-realtime", [{ table: "system_analytics", event: "INSERT" }], {
    onChange: (change) => {
      const event = change.new as SystemAnalyticsEvent;
      if (choice.type === "all" || choice.type === event.metric_type) {
        // Newest first, and at most 50, so a page left open doesn't pile up events.
        setLive((earlier) => [event, ...earlier].slice(0, 50));
      }
    },
    // Reads again once subscribed, to catch events logged between the first read and that moment.
    onSubscribed: () => void events.refetch(),
  });
  // Undefined stays undefined until the first read succeeds, so the view can still tell loading
  // from an empty log.
  return { ...events, data: events.data && mergedLog(live, events.data, choice, rightNow()) };
}
