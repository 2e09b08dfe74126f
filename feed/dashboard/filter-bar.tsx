import { useSafeTranslations } from "~/core/translation";
import { assetClassNames, type TradeDirection } from "~/signals/signal";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { assetTypes } from "./asset-types";
import { type DashboardFilters, isFiltered, noFilters } from "./recently-closed";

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
        <Chip
          key={name}
          isOn={direction === name}
          onPress={() => onChange({ ...filters, direction: direction === name ? "all" : name })}
        >
          {signals(name, { defaultValue: label })}
        </Chip>
      ))}
      <span aria-hidden className="mx-1 h-4 w-px bg-border" />
      {assetTypes.map((type) => {
        const isOn = chosen.includes(type);
        const others = chosen.filter((one) => one !== type);
        return (
          <Chip
            key={type}
            isOn={isOn}
            onPress={() => onChange({ ...filters, assetTypes: isOn ? others : [...others, type] })}
          >
            {t(type, { defaultValue: assetClassNames[type] })}
          </Chip>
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

const Chip = ({ isOn, onPress, children }: { isOn: boolean; onPress: () => void; children: string }) => (
  <Button
    variant="outline"
    size="sm"
    aria-pressed={isOn}
    className={cn("rounded-full max-sm:h-9 max-sm:px-3.5", isOn && "border-primary brand-tint")}
    onClick={onPress}
  >
    {children}
  </Button>
);
