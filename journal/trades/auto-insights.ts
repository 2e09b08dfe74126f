/*
 * Turns the figures of closed trades into short sentences of advice. Three functions look at the
 * win rate, the directions and the average R, and each returns null when it has nothing to say.
 * The builder keeps what they found in that order, and falls back on a general sentence if all
 * were silent.
 */
import { counted } from "~/ui/format/counts";
import { plainPercent } from "~/ui/format/percent";
import { plainR } from "../r-multiple";
import type { TradeJournalEntry } from "../trade-journal";
import { groupStats, type JournalSummary, withoutTraces } from "../trade-statistics";

function onWinRate({ winRate, total }: JournalSummary): string | null {
  if (winRate >= 60) return `Strong win rate of ${plainPercent(winRate)} across ${counted(total, "trade")}.`;
  // Rates from 40 to just under 60 pass without a remark, and a lower one is mentioned only from
  // the sixth trade on.
  if (winRate >= 40 || total <= 5) return null;
  return `Win rate is ${plainPercent(winRate)}. Consider reviewing your entry criteria.`;
}

function onDirections(closed: TradeJournalEntry[]): string | null {
  const long = groupStats(closed.filter(({ direction }) => direction === "long"));
  const short = groupStats(closed.filter(({ direction }) => direction !== "long"));
  // Rounded before it is compared, so that a gap of exactly 20 points, such as 60 against 40,
  // can't pass the limit through a decimal trace.
  const lead = withoutTraces(long.winRate - short.winRate);
  if (!long.trades || !short.trades || Math.abs(lead) <= 20) return null;
  const [side, better, worse] = lead > 0 ? ["long", long, short] : ["short", short, long];
  return `You perform better on ${side} trades (${plainPercent(better.winRate)} vs ${plainPercent(worse.winRate)}).`;
}

function onRewards({ avgR }: JournalSummary): string | null {
  // Stops at 0 as well as at null. An average of exactly 1 still gets the advice on stop-losses.
  if (!avgR) return null;
  const advice = avgR > 1 ? "Good risk-reward management." : "Consider tightening stop-losses.";
  return `Average R-multiple: ${plainR(avgR)}. ${advice}`;
}

/** From so many closed trades on there is something to say. */
export const enoughForInsights = 3;

export function buildAutoInsights(closed: TradeJournalEntry[], summary: JournalSummary): string[] {
  if (closed.length < enoughForInsights) return [];
  const found = [onWinRate(summary), onDirections(closed), onRewards(summary)].filter((text) => text !== null);
  if (found.length > 0) return found;
  return ["Keep journaling to unlock more insights. Need at least 5 closed trades for deeper analysis."];
}
