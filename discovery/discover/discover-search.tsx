/*
 * Draws the search field and the filter chips above the discover panels. The text and the filters
 * belong to the parent and change only through the two callbacks; the one thing kept here is
 * whether the chips are unfolded. Each chip passes on a whole new filters object, copied from the
 * current one, so the fields it doesn't touch survive.
 */
import { Funnel, X } from "lucide-react";
import { useState } from "react";
import { Button } from "~/ui/button";
import { ChoiceChip } from "~/ui/choice-chip";
import { cn } from "~/ui/cn";
import { SearchField } from "~/ui/search-field";
import { type DiscoverFilters, isFiltered, type Narrowing, noFilters } from "./discover-filters";

interface DiscoverSearchProps extends Narrowing {
  onSearch: (text: string) => void;
  onFilterChange: (filters: DiscoverFilters) => void;
}

const winRates = [50, 60, 70, 80];

export function DiscoverSearch({ searchQuery, filters, onSearch, onFilterChange }: DiscoverSearchProps) {
  // Folding the chips away leaves the filters in force, which is why the Filters button stays
  // tinted while any are set.
  const [isOpen, setOpen] = useState(false);
  // Resets both parts, since the Clear button appears for either of them.
  const clear = () => {
    onSearch("");
    onFilterChange(noFilters);
  };
  return (
    <div className="space-y-2">
      <div className="flex items-center gap-2">
        <SearchField
          name="Search providers"
          placeholder="Search providers by name..."
          value={searchQuery}
          onChange={onSearch}
          className="min-w-0 flex-1 sm:max-w-md"
        />
        <Button
          variant="outline"
          size="lg"
          aria-expanded={isOpen}
          onClick={() => setOpen(!isOpen)}
          className={cn("max-sm:h-11", isFiltered(filters) && "border-primary brand-tint hover:brand-tint")}
        >
          <Funnel aria-hidden />
          Filters
        </Button>
        {(searchQuery !== "" || isFiltered(filters)) && (
          <Button variant="link" size="sm" className="px-1" onClick={clear}>
            <X aria-hidden />
            Clear
          </Button>
        )}
      </div>
      {isOpen && (
        <div className="flex flex-wrap gap-2">
          <ChoiceChip
            isChosen={filters.verified}
            onClick={() => onFilterChange({ ...filters, verified: !filters.verified })}
          >
            Verified Only
          </ChoiceChip>
          {winRates.map((rate) => {
            // Only one rate can be chosen, as a lower bound in percent. With 70 chosen, a click on
            // 80 replaces it, and another click on 70 sets 0, which means any.
            const isChosen = filters.minWinRate === rate;
            return (
              <ChoiceChip
                key={rate}
                isChosen={isChosen}
                onClick={() => onFilterChange({ ...filters, minWinRate: isChosen ? 0 : rate })}
              >
                {rate}%+ WR
              </ChoiceChip>
            );
          })}
        </div>
      )}
    </div>
  );
}
