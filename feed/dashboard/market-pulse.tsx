/*
 * Shows how the active signals split into buys and sells. `marketMood` does the counting, and the
 * card draws its result as a count, a bar and two percentages.
 */
import { Activity } from "lucide-react";
import { Card } from "~/ui/card";
import { counted } from "~/ui/format/counts";
import { Progress } from "~/ui/progress";
import { marketMood } from "./market-mood";
import type { RecentSignalRow } from "./recent-signals";

/** Whether the running signals rather buy or sell. */
export function MarketPulse({ signals }: { signals: RecentSignalRow[] }) {
  // With two active buys and one active sell, `bull` is 67 (66.7 rounded) and `bear` is 100 - 67 =
  // 33, so the two add up to 100.
  const mood = marketMood(signals);
  // Null means that no signal is active, and then the whole card is left out.
  if (!mood) return null;
  return (
    <Card className="flex flex-col gap-2 p-3">
      <div className="flex items-center gap-2.5">
        <Activity className="size-4 shrink-0 text-primary" aria-hidden />
        <h2 className="text-xs font-semibold text-foreground">Market Pulse</h2>
        <span className="ml-auto text-xs text-muted-foreground">{counted(mood.active, "active signal")}</span>
      </div>
      <div className="flex items-center gap-3">
        <Progress value={mood.bull} aria-label="Bull share" className="bg-sell/40 *:bg-buy" />
        <p className="figure shrink-0 text-xs font-semibold">
          <span className="text-buy">{mood.bull}% Bull</span> <span className="text-muted-foreground">/</span>{" "}
          <span className="text-sell">{mood.bear}% Bear</span>
        </p>
      </div>
    </Card>
  );
}
