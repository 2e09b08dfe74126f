/*
 * Draws the filter chips and keeps no state of its own. Each click builds a complete new filters
 * object from the props and hands it to `onChange`, so the chips change when the parent passes
 * that object back. One direction can be chosen at a time, but several asset types.
 */
import { useSafeTranslations } from "~/core/translation";
import { assetClassNames, type TradeDirection } from "~/signals/signal";
import { Button } from "~/ui/button";
import { ChoiceChip } from "~/ui/choice-chip";
import { assetTypes } from "./asset-types";
import { type DashboardFilters, isFiltered, noFilters } from "./recently-closed";

/**
 * The name is compared with the filter, handed to `onChange` and used as translation key; the
 * label is the fallback text. "all" has no chip, since clicking the chosen direction again brings
 * it back.
 */
const directions: [TradeDirection, string][] = [
  ["buy", "Buy"],
  ["sell", "Sell"],
];

type FilterBarProps = { filters: DashboardFilters; onChange: (filters: DashboardFilters) => void };

export function FilterBar({ filters, onChange }: FilterBarProps) {
  const signals = useSafeTranslations("signals");
  const t = useSafeTranslations("filters");
  const { assetTypes: chosen, direction } = filters;
  return (
    <div className="flex flex-wrap items-center gap-1.5">
      {directions.map(([name, label]) => (
        <ChoiceChip
          key={name}
          isChosen={direction === name}
          onClick={() => onChange({ ...filters, direction: direction === name ? "all" : name })}
        >
          {signals(name, { defaultValue: label })}
        </ChoiceChip>
      ))}
      <span aria-hidden className="mx-1 h-4 w-px bg-border" />
      {assetTypes.map((type) => {
        const isOn = chosen.includes(type);
        // A copy without this type, so the array in the props stays untouched. With A and B
        // chosen, a click on A hands on [B], and a click on C hands on [A, B, C].
        const others = chosen.filter((one) => one !== type);
        return (
          <ChoiceChip
            key={type}
            isChosen={isOn}
            onClick={() => onChange({ ...filters, assetTypes: isOn ? others : [...others, type] })}
          >
            {t(type, { defaultValue: assetClassNames[type] })}
          </ChoiceChip>
        );
      })}
      {isFiltered(filters) && (
        <Button variant="link" size="sm" onClick={() => onChange(noFilters)}>
          {t("clearFilters", { defaultValue: "Clear" })}
        </Button>
      )}
    </div>
  );
}
