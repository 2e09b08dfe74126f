import { FilterSelect } from "~/core/filter-select";
import { SearchField } from "~/ui/search-field";
import { type AssetClass, assetClasses, assetClassNames } from "../signal";
import type { OwnSignalFilters } from "./own-signals";

interface OwnSignalsFilterBarProps {
  filters: OwnSignalFilters;
  onChange: (filters: OwnSignalFilters) => void;
}

export function OwnSignalsFilterBar({ filters, onChange }: OwnSignalsFilterBarProps) {
  return (
    <div className="grid grid-cols-2 gap-2 sm:flex">
      <SearchField
        name="Search signals by asset"
        placeholder="Search by asset..."
        value={filters.search}
        onChange={(search) => onChange({ ...filters, search })}
        className="col-span-2 sm:flex-1"
      />
      <FilterSelect
        name="Filter by signal status"
        value={filters.status}
        onChange={(status) => onChange({ ...filters, status })}
        options={[
          ["all", "All Status"],
          ["pending", "Pending"],
          ["active", "Active"],
          ["closed", "Closed"],
          ["cancelled", "Cancelled"],
          ["expired", "Expired"],
        ]}
      />
      <FilterSelect
        name="Filter by asset type"
        value={filters.assetClass}
        onChange={(assetClass) => onChange({ ...filters, assetClass })}
        options={[
          ["all", "All Types"],
          ...assetClasses.map((name): [AssetClass, string] => [name, assetClassNames[name]]),
        ]}
      />
    </div>
  );
}
