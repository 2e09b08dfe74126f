/*
 * Shows the signals that a user copied most recently, each with its direction, status, provider
 * and entry price. One query joins the copy with its signal and that signal's provider, and
 * `ListCard` draws a row from each result. The entry is worked out from the signal and the user's
 * own copy together, so it need not be the price that the signal states.
 */
import { queryOptions, useQuery } from "@tanstack/react-query";
import { ArrowDownRight, ArrowUpRight } from "lucide-react";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";
import { ownTrade } from "~/journal/own-trade";
import { StoredStatusBadge } from "~/signals/explorer/stored-status-badge";
import { directionColor } from "~/signals/signal-colors";
import { signalEntry } from "~/signals/signal-levels";
import { Badge } from "~/ui/badge";
import { cn } from "~/ui/cn";
import { shortDay } from "~/ui/format/dates";
import { priceText } from "~/ui/format/prices";
import { ListCard } from "~/ui/list-card";

/**
 * Cached per user. The three tables in `meta.shows` are those of the nested select, since a row
 * shows values from each.
 */
const copiedSignalsHistory = (userId: string) =>
  queryOptions({
    queryKey: ["copied-signals-history", userId],
    meta: { shows: ["copied_signals", "signals", "providers"] },
    // Only the latest 20 copies are read, so this isn't the full history and must not be used for
    // totals.
    queryFn: () =>
      rowsOf(
        getBackendClient()
          .from("copied_signals")
          .select(
            "id, copied_at, position_size, entry_price, signals(id, asset, direction, entry_price, fill_price, status, providers(id, name))",
          )
          .eq("user_id", userId)
          .order("copied_at", { ascending: false })
          .limit(20),
      ),
  });

export function TrackedSignalsCard({ userId }: { userId: string }) {
  // Passed on whole, while the title looks only at `data`: it says "Recent" once rows have been
  // read, even if there are none.
  const query = useQuery(copiedSignalsHistory(userId));
  return (
    <ListCard
      title={query.data ? "Recent Tracked Signals" : "Tracked Signals"}
      isCounted="always"
      query={query}
      height="max-h-[300px]"
      placeholders={5}
      empty={{ title: "No signals tracked yet", text: "Track signals from providers you follow" }}
    >
      {({ copied_at, signals: signal, ...copy }) => {
        // The signal can be missing from a copy. An empty direction then stands in, and the row
        // still appears with "Unknown" as asset and provider and a muted badge.
        const direction = signal?.direction ?? "";
        // `copy` holds what is left of the row: its id, position size and own entry price. Signal
        // and copy both have an `entry_price`, which is why they are handed over separately rather
        // than merged here. A missing or zero entry is shown as "-".
        const entry = signal && signalEntry(ownTrade(signal, copy));
        // Each direction other than "buy" gets the arrow down, a missing one included; the label
        // on the icon names the direction or says that it is unknown.
        const Arrow = direction === "buy" ? ArrowUpRight : ArrowDownRight;
        return (
          <div className="flex items-center gap-3 px-3 py-2.5">
            <Arrow
              role="img"
              aria-label={direction || "Unknown direction"}
              className={cn("size-4 shrink-0", directionColor(direction))}
            />
            <div className="min-w-0 flex-1">
              <p className="flex items-center gap-2">
                <span className="truncate font-mono text-xs font-bold text-foreground">
                  {signal?.asset ?? "Unknown"}
                </span>
                {signal ? <StoredStatusBadge status={signal.status} /> : <Badge variant="muted">unknown</Badge>}
              </p>
              <p className="mt-0.5 truncate text-xs text-muted-foreground">
                from {signal?.providers?.name || "Unknown"}
              </p>
            </div>
            <div className="text-right">
              <p className="figure text-sm font-semibold text-foreground">{entry ? priceText(entry) : "-"}</p>
              <p className="text-xs text-muted-foreground">{shortDay(copied_at)}</p>
            </div>
          </div>
        );
      }}
    </ListCard>
  );
}
