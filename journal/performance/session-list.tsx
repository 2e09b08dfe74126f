/*
 * Breaks a user's journal trades down by session and shows one row for each, with the trade count,
 * win rate and average R that statsBySession worked out.
 */
import { useMemo } from "react";
import { counted } from "~/ui/format/counts";
import { AnalyticsCard } from "../analytics-card";
import { AverageR } from "../average-r";
import { GroupRow } from "../group-row";
import type { TradeJournalEntry } from "../trade-journal";
import { statsBySession } from "./performance";

export function SessionList({ trades }: { trades: TradeJournalEntry[] }) {
  // Stays above the early return, since hooks must run in the same order on every render. In the
  // rows below, `trades` is a session's count and hides the prop of that name.
  const rows = useMemo(() => statsBySession(trades), [trades]);
  if (rows.length === 0) return null;
  return (
    <AnalyticsCard title="Performance by Session" isPro>
      <ul className="-my-2 divide-y">
        {rows.map(({ session, label, trades, winRate, avgR }) => (
          <GroupRow key={session} label={label} count={counted(trades, "trade")} winRate={winRate}>
            <AverageR value={avgR} />
          </GroupRow>
        ))}
      </ul>
    </AnalyticsCard>
  );
}
