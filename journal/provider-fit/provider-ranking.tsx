/*
 * Lists providers as buttons that can be pressed to compare them. It keeps no state: a click hands
 * the provider's id to the parent, whose new `chosen` then marks the buttons. Without rows an
 * empty state takes the place of the entries.
 */
import { Check, Users } from "lucide-react";
import { cn } from "~/ui/cn";
import { EmptyState } from "~/ui/empty-state";
import { counted } from "~/ui/format/counts";
import { plainPercent } from "~/ui/format/percent";
import { AnalyticsCard } from "../analytics-card";
import { AverageR } from "../average-r";
import type { ProviderFitRow } from "./provider-fit";

interface ProviderRankingProps {
  /**
   * Expected best first, since nothing is sorted here: the place shown is the index plus one.
   */
  rows: ProviderFitRow[];
  /**
   * The ids of the rows shown as pressed; an id without a row marks nothing.
   */
  chosen: string[];
  /**
   * Called for a pressed row, too, so the parent has to tell choosing from taking back, as
   * `withChoice` does.
   */
  onChoose: (providerId: string) => void;
}

/**
 * The hint to compare waits for a second row, since a single provider has nothing to be set
 * against.
 */
export const ProviderRanking = ({ rows, chosen, onChoose }: ProviderRankingProps) => (
  <AnalyticsCard title="Your Provider Ranking" description="Ranked by fit score based on your trading behavior" isPro>
    {rows.length === 0 && (
      <EmptyState
        icon={Users}
        title="No provider data available"
        text="Start following providers to see fit analysis"
      />
    )}
    <ol className="flex flex-col gap-2">
      {rows.map((row, at) => {
        // Drives the border, the tick and `aria-pressed` together, so that the choice doesn't
        // depend on colour alone.
        const isChosen = chosen.includes(row.providerId);
        // The score is shown without decimals but ranked with them: 87.4 and 86.5 both read 87,
        // and still the first stands higher.
        return (
          <li key={row.providerId}>
            <button
              type="button"
              aria-pressed={isChosen}
              onClick={() => onChoose(row.providerId)}
              className={cn(
                "flex w-full items-center gap-3 rounded-lg border px-3 py-2 text-left outline-hidden transition-colors focus-visible:ring-2 focus-visible:ring-ring",
                isChosen ? "border-primary brand-tint" : "hover:border-primary/40",
              )}
            >
              <span className="figure w-5 shrink-0 text-center text-sm font-bold text-muted-foreground">{at + 1}</span>
              <span className="min-w-0 flex-1">
                <span className="flex items-center gap-1.5 text-sm font-semibold text-foreground">
                  <span className="truncate">{row.name}</span>
                  {isChosen && <Check aria-hidden className="size-3.5 shrink-0" />}
                </span>
                <span className="flex flex-wrap gap-x-3 text-xs text-muted-foreground">
                  <span>{counted(row.trades, "trade")}</span>
                  <span>{plainPercent(row.winRate)} WR</span>
                  <AverageR value={row.avgR} />
                </span>
              </span>
              <span className="flex shrink-0 flex-col items-end">
                <span className="figure text-xl leading-6 font-bold text-foreground">{row.fitScore.toFixed(0)}</span>
                <span className="text-10 text-muted-foreground">Fit Score</span>
              </span>
            </button>
          </li>
        );
      })}
    </ol>
    {rows.length >= 2 && (
      <p className="mt-3 text-center text-xs text-muted-foreground">Click up to 2 providers to compare</p>
    )}
  </AnalyticsCard>
);
