/*
 * Draws the controls that sort and narrow the leaderboard. It keeps no state: the current choices
 * come in as props and each change goes out through a callback, so a choice shows only once the
 * parent passes the new value back.
 */
import { BadgeCheck, DollarSign, Gauge, Radio, Target, Users } from "lucide-react";
import { FilterSelect } from "~/core/filter-select";
import { assetClasses, assetClassNames } from "~/signals/signal";
import { ChoiceChip } from "~/ui/choice-chip";
import type { SortKey } from "./leaderboard-query";
import type { AssetFilter } from "./visible-providers";

interface LeaderboardFiltersProps {
  sortBy: SortKey;
  assetFilter: AssetFilter;
  showVerifiedOnly: boolean;
  minTrades: number;
  onSortChange: (key: SortKey) => void;
  onAssetFilterChange: (filter: AssetFilter) => void;
  onVerifiedToggle: () => void;
  onMinTradesChange: (count: number) => void;
}

/**
 * Each entry holds the key, the label and the icon. `as const` keeps the keys as literal types, so
 * they can be passed on as a `SortKey`.
 */
const sorts = [
  ["performance_score", "PPS", Gauge],
  ["win_rate", "Win Rate", Target],
  ["followers_count", "Followers", Users],
  ["total_signals", "Signals", Radio],
  ["total_pnl", "P&L", DollarSign],
] as const;

/**
 * 0 stands for no minimum and reads "Any Trades".
 */
const tradeCounts = [0, 10, 50, 100, 500];

export function LeaderboardFilters({
  sortBy,
  assetFilter,
  showVerifiedOnly,
  minTrades,
  ...on
}: LeaderboardFiltersProps) {
  // The page's address can ask for a number that isn't among the choices.
  const counts = tradeCounts.includes(minTrades) ? tradeCounts : [...tradeCounts, minTrades].sort((a, b) => a - b);
  // With a minimum of 25 the choices are 0, 10, 25, 50, 100 and 500, so the select has an option
  // for its value. Sorting works on a copy and leaves `tradeCounts` as it is. The select deals in
  // strings, so counts are turned into text and parsed back on a change.
  return (
    <div className="flex flex-wrap items-center gap-2">
      {sorts.map(([key, name, Icon]) => (
        <ChoiceChip key={key} isChosen={key === sortBy} icon={Icon} onClick={() => on.onSortChange(key)}>
          {name}
        </ChoiceChip>
      ))}
      <div className="flex items-center gap-1.5 max-sm:w-full max-sm:*:flex-auto sm:gap-2 lg:ml-auto">
        <FilterSelect
          name="Filter by asset type"
          value={assetFilter}
          onChange={on.onAssetFilterChange}
          options={[
            ["all", "All Assets"],
            ...assetClasses.map((one) => [one, assetClassNames[one]] as [AssetFilter, string]),
          ]}
        />
        <FilterSelect
          name="Minimum number of trades"
          value={String(minTrades)}
          onChange={(count) => on.onMinTradesChange(Number.parseInt(count, 10))}
          options={counts.map((count) => [String(count), count === 0 ? "Any Trades" : `${count}+ Trades`])}
        />
        <ChoiceChip isChosen={showVerifiedOnly} icon={BadgeCheck} onClick={on.onVerifiedToggle} className="h-9">
          Verified Only
        </ChoiceChip>
      </div>
    </div>
  );
}
