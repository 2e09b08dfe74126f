/*
 * Shows a chip for each listed class of assets, of which at most one is chosen. It keeps no state:
 * the choice comes in from the parent and goes back through the callback, where null stands for no
 * choice.
 */
import { Bitcoin, ChartCandlestick, Coins, DollarSign, Landmark, type LucideIcon } from "lucide-react";
import { useId } from "react";
import { type AssetClass, assetClassNames } from "~/signals/signal";
import { ChoiceChip } from "~/ui/choice-chip";

interface CategoryExplorerProps {
  selectedCategory: AssetClass | null;
  onCategorySelect: (category: AssetClass | null) => void;
}

/**
 * The chips appear in this order. The type checks the pairs but not that the list is complete, so
 * a new class needs its own pair here.
 */
const categories: [AssetClass, LucideIcon][] = [
  ["crypto", Bitcoin],
  ["forex", DollarSign],
  ["stocks", Landmark],
  ["indices", ChartCandlestick],
  ["commodities", Coins],
];

/** Narrows the latest signals to one class of assets. */
export function CategoryExplorer({ selectedCategory, onCategorySelect }: CategoryExplorerProps) {
  const heading = useId();
  return (
    <section aria-labelledby={heading} className="space-y-3">
      <h2 id={heading} className="text-sm font-semibold text-foreground">
        Explore by Category
      </h2>
      <div className="flex gap-1.5 *:flex-auto sm:gap-3 sm:*:flex-1">
        {categories.map(([category, Icon]) => {
          // With "forex" chosen, a click on its chip gives null, and a click on crypto's gives
          // "crypto".
          const isChosen = category === selectedCategory;
          return (
            <ChoiceChip
              key={category}
              isChosen={isChosen}
              icon={Icon}
              onClick={() => onCategorySelect(isChosen ? null : category)}
              className="h-16 min-w-0 flex-col rounded-lg px-1 text-10 max-sm:h-16 sm:text-xs [&_svg]:size-4.5"
            >
              {assetClassNames[category]}
            </ChoiceChip>
          );
        })}
      </div>
    </section>
  );
}
