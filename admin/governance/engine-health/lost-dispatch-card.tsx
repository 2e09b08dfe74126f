/*
 * Lists the notices that couldn't be delivered and lets staff mark each as dealt with. The card
 * takes up no room while it loads or when nothing is open. The number in its title is that of the
 * rows read, at most 50, so it can be lower than the count in the engine's tiles.
 */
import { useQuery } from "@tanstack/react-query";
import { decide } from "~/admin/decide";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { useAuth } from "~/core/session/use-auth";
import { Badge } from "~/ui/badge";
import { type Column, DataTable } from "~/ui/data-table";
import { dateText } from "~/ui/format/dates";
import { QueryView } from "~/ui/query-view";
import { SubmitButton } from "~/ui/submit-button";
import { TableCard } from "~/ui/table-card";
import { type LostDispatch, lostDispatches } from "./engine-reads";

/**
 * A signal's id is cut to its first 8 characters.
 */
const columns: Column<LostDispatch>[] = [
  { head: "When", cell: ({ created_at }) => dateText(created_at, "MMM d HH:mm") },
  { head: "Signal", cell: ({ signal_id }) => <code className="font-mono">{signal_id?.slice(0, 8) ?? "—"}</code> },
  {
    head: "Destination",
    cell: ({ destination }) => (
      <Badge variant="muted" className="text-xs wrap-anywhere">
        {destination}
      </Badge>
    ),
  },
  { head: "Attempts", cell: ({ attempt_count }) => attempt_count },
  {
    head: "Last error",
    // The text is cut to one line, so the title attribute carries it in full. An empty error gets
    // the dash as well as a missing one, which ?? wouldn't do.
    cell: ({ last_error }) => (
      <span title={last_error ?? undefined} className="block max-w-80 truncate">
        {last_error || "—"}
      </span>
    ),
  },
  { head: "Action", cell: ({ id }) => <ResolveButton id={id} />, isEnd: true },
];

/** Notices of signals that never arrived, until staff have dealt with each. */
export const LostDispatchCard = () => (
  <QueryView query={useQuery(lostDispatches)} loading={null} empty={null}>
    {(rows) => (
      <TableCard title={`Unreplayed dispatch failures (${rows.length})`}>
        <DataTable name="Unreplayed dispatch failures" rows={rows} columns={columns} />
      </TableCard>
    )}
  </QueryView>
);

/**
 * Each row has its own mutation with the notice's id in its key, so work on one notice doesn't
 * make the other buttons look busy.
 */
function ResolveButton({ id }: { id: string }) {
  const { user } = useAuth();
  // Only marks the notice as dealt with. It isn't sent again.
  const resolve = useSingleMutation({
    mutationKey: ["dispatch-failures-list", id],
    // Names replayed_at: null beside the id, the same condition by which the list picks open
    // notices, and records the signed-in user.
    mutationFn: () => decide("signal_dispatch_failures", { id, replayed_at: null }, { replayed_by: user?.id }),
    meta: {
      changes: ["signal_dispatch_failures"],
      done: "Failure marked resolved",
      failed: "Resolve failed",
      reason: "after",
    },
  });
  return (
    <SubmitButton type="button" variant="outline" size="sm" isBusy={resolve.isPending} onClick={() => resolve.mutate()}>
      Resolve
    </SubmitButton>
  );
}
