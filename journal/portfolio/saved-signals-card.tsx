/*
 * Lists the user's bookmarked signals, each with a button that removes the bookmark. The rows come
 * from savedSignals and are drawn by PositionRow without a price, so they show no current level or
 * profit.
 */
import { useQuery } from "@tanstack/react-query";
import { Trash2 } from "lucide-react";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { StoredStatusBadge } from "~/signals/explorer/stored-status-badge";
import { timeAgo } from "~/ui/format/dates";
import { ListCard } from "~/ui/list-card";
import { SubmitButton } from "~/ui/submit-button";
import { PositionRow } from "./position-row";
import { savedSignals } from "./positions";

export function SavedSignalsCard({ userId }: { userId: string }) {
  // One mutation serves the whole list, so while a removal is pending the buttons of all rows are
  // disabled. The table named under changes is one of those that savedSignals names under shows.
  const { mutate: remove, isPending } = useSingleMutation({
    mutationKey: ["saved-signal"],
    // Takes the id of the bookmark, not of the signal: the row has both, and the signal's own is
    // in signal_id.
    mutationFn: async (id: string) => {
      // Deletes just the bookmark row.
      await rowsOf(getBackendClient().from("bookmarks").delete().eq("id", id));
    },
    meta: {
      changes: ["bookmarks"],
      done: "Signal removed from saved",
      failed: "Failed to remove signal",
      reason: "unsaid",
    },
  });
  return (
    <ListCard
      title="Saved Signals"
      isCounted
      query={useQuery(savedSignals(userId))}
      height="max-h-[280px]"
      empty={{ title: "No saved signals", text: "Save signals from the dashboard to track them here" }}
    >
      {({ id, created_at, signals: signal }) => (
        <PositionRow
          signal={signal}
          provider={signal.providers.name}
          time={`Saved ${timeAgo(created_at)}`}
          status={<StoredStatusBadge status={signal.status} className="uppercase" />}
          action={
            <SubmitButton
              type="button"
              icon={Trash2}
              variant="ghost"
              size="icon-sm"
              aria-label={`Remove ${signal.asset}`}
              disabled={isPending}
              onClick={() => remove(id)}
              className="hover:text-sell"
            />
          }
        />
      )}
    </ListCard>
  );
}
