/*
 * Draws the head of the leaderboard: a title, a choice of period and a search field. It holds no
 * state. Both values come in as props and go back through the two callbacks, so the parent decides
 * what a change does.
 */
import { Trophy } from "lucide-react";
import { ChoiceBar } from "~/ui/choice-bar";
import { SearchField } from "~/ui/search-field";

/**
 * Each pair is a value and the label shown for it. The constant assertion keeps the values as
 * literals, which lets TimePeriod be derived from this list: a new pair here widens the type by
 * itself, and a removed one makes its remaining uses fail to compile.
 */
const periods = [
  ["daily", "Today"],
  ["weekly", "Week"],
  ["monthly", "Month"],
  ["all-time", "All Time"],
] as const;

export type TimePeriod = (typeof periods)[number][0];

interface LeaderboardHeaderProps {
  timePeriod: TimePeriod;
  searchQuery: string;
  onTimePeriodChange: (period: TimePeriod) => void;
  onSearchChange: (text: string) => void;
}

export const LeaderboardHeader = ({
  timePeriod,
  searchQuery,
  onTimePeriodChange,
  onSearchChange,
}: LeaderboardHeaderProps) => (
  <div className="space-y-3">
    <div className="flex items-start gap-2">
      <Trophy aria-hidden className="mt-0.5 size-4 shrink-0 text-primary" />
      <div>
        <h2 className="text-sm font-semibold text-foreground">Leaderboard</h2>
        <p className="mt-0.5 text-xs text-muted-foreground">
          Rankings based on real signal outcomes, risk management, and consistency — not payments.
        </p>
      </div>
    </div>
    <div className="flex flex-col gap-2 sm:flex-row sm:justify-between">
      <ChoiceBar name="Period" value={timePeriod} onChange={onTimePeriodChange} options={periods} />
      <SearchField
        name="Search providers"
        placeholder="Search providers..."
        value={searchQuery}
        onChange={onSearchChange}
        className="sm:w-72"
      />
    </div>
    {timePeriod !== "all-time" && (
      <p role="status" className="text-xs text-muted-foreground">
        Records are kept as a whole, so the ranks below are those of all time.
      </p>
    )}
  </div>
);
