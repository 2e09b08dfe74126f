import { Search } from "lucide-react";
import { FilterSelect } from "~/core/filter-select";
import { Input } from "~/ui/input";
import { type AssetClass, assetClasses, assetClassNames } from "../signal";
import type { OwnSignalFilters } from "./own-signal-list";

interface OwnSignalsFilterBarProps {
  filters: OwnSignalFilters;
  onChange: (filters: OwnSignalFilters) => void;
}

export function OwnSignalsFilterBar({ filters, onChange }: OwnSignalsFilterBarProps) {
  return (
    <div className="grid grid-cols-2 gap-2 sm:flex">
      <div className="relative col-span-2 sm:flex-1">
        <Search aria-hidden className="absolute top-1/2 left-3 size-3.5 -translate-y-1/2 text-muted-foreground" />
        <Input
          aria-label="Search signals by asset"
          placeholder="Search by asset..."
          className="pl-8.5"
          value={filters.search}
          onChange={(event) => onChange({ ...filters, search: event.target.value })}
        />
      </div>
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
