import type { AssetClass } from "~/signals/signal";
import { mentions } from "~/ui/mentions";
import type { ProviderRecord } from "../provider-record";

export type AssetFilter = "all" | AssetClass;

/** The rows that match what was typed and chosen. The typed text counts with its blanks. */
export function visibleProviders<Row extends Pick<ProviderRecord, "name" | "specializations">>(
  rows: Row[],
  searchQuery: string,
  assetFilter: AssetFilter,
): Row[] {
  return rows.filter(
    ({ name, specializations }) =>
      mentions(searchQuery, name) &&
      (assetFilter === "all" || specializations?.some((one) => one.toLowerCase().includes(assetFilter))),
  );
}
