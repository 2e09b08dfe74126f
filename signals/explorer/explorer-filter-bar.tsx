/*
 * Offers three selects that narrow the list of signals, and a button that clears them. The bar
 * holds no filter state: the current values come in as a prop, and each choice goes out through
 * `onChange` as a complete new set, which the owner has to pass back before the bar shows it.
 * Labels that go through the translations carry an English default.
 */
import { Funnel } from "lucide-react";
import { FilterSelect } from "~/core/filter-select";
import { useSafeTranslations } from "~/core/translation";
import { Button } from "~/ui/button";
import { type AssetClass, assetClasses, assetClassNames } from "../signal";
import { type ExplorerFilters, noFilters } from "./explorer-signals";

/**
 * `onChange` gets the whole set and not just the changed field, so the owner can replace what it
 * holds without merging.
 */
type ExplorerFilterBarProps = { filters: ExplorerFilters; onChange: (filters: ExplorerFilters) => void };

export function ExplorerFilterBar({ filters, onChange }: ExplorerFilterBarProps) {
  // The words come from two groups of translations: this one for statuses and directions, the next
  // for the names of the asset classes.
  const signals = useSafeTranslations("signals");
  const classes = useSafeTranslations("filters");
  // Relies on "all" being the neutral value of every filter. A new filter with another neutral
  // value would keep the clear button on the screen even when nothing is filtered.
  const isFiltered = Object.values(filters).some((value) => value !== "all");
  return (
    <div className="flex flex-wrap items-center gap-2">
      <Funnel className="size-4 text-muted-foreground max-sm:hidden" aria-hidden />
      <FilterSelect
        name="Filter by asset type"
        value={filters.assetClass}
        onChange={(assetClass) => onChange({ ...filters, assetClass })}
        options={[
          ["all", "All Assets"],
          ...assetClasses.map((name): [AssetClass, string] => [
            name,
            classes(name, { defaultValue: assetClassNames[name] }),
          ]),
        ]}
      />
      <FilterSelect
        name="Filter by signal status"
        value={filters.status}
        onChange={(status) => onChange({ ...filters, status })}
        options={[
          ["all", `All ${signals("status", { defaultValue: "Status" })}`],
          ["pending", "Pending"],
          ["active", signals("active", { defaultValue: "Active" })],
          ["closed", signals("closed", { defaultValue: "Closed" })],
          ["cancelled", signals("cancelled", { defaultValue: "Cancelled" })],
        ]}
      />
      <FilterSelect
        name="Filter by trade direction"
        value={filters.direction}
        onChange={(direction) => onChange({ ...filters, direction })}
        options={[
          ["all", "All"],
          ["buy", signals("buy", { defaultValue: "Buy" })],
          ["sell", signals("sell", { defaultValue: "Sell" })],
        ]}
      />
      {isFiltered && (
        <Button variant="link" size="sm" className="ml-auto" onClick={() => onChange(noFilters)}>
          Clear filters
        </Button>
      )}
    </div>
  );
}
