/*
 * Draws the provider directory: figures on top, then a search field and two selects over a paged
 * table. The three filter states go into directoryProviders on each render, so a changed filter
 * makes another query key and with it another read, while the tiles keep their own query. The
 * early access mutation is created once here and handed to the columns.
 */
import { useQuery } from "@tanstack/react-query";
import { Users } from "lucide-react";
import { useState } from "react";
import { AdminPage } from "~/admin/admin-page";
import { FigureTiles, type Tile } from "~/admin/figure-tiles";
import { QueryTable } from "~/admin/query-table";
import { FilterSelect } from "~/core/filter-select";
import { usePages } from "~/core/query/use-pages";
import { grouped } from "~/ui/format/counts";
import { SearchField } from "~/ui/search-field";
import { directoryColumns } from "./directory-columns";
import { directoryProviders, type ProviderCounts, providerCounts } from "./directory-reads";
import { useEarlyAccess } from "./use-early-access";

/**
 * The figures overlap and need not add up to Total: the three tiers are counted by provider_tier,
 * but Under Review by enforcement_status, so a proven provider under review counts in both tiles.
 */
const tiles: Tile<ProviderCounts>[] = [
  { label: "Total", value: ({ total }) => total },
  { label: "Provisional", value: ({ provisional }) => provisional },
  { label: "Proven", value: ({ proven }) => proven },
  { label: "Partner", value: ({ partner }) => partner },
  { label: "Under Review", value: ({ underReview }) => underReview },
];

/**
 * The first of each pair is compared with provider_tier as it stands, apart from "all", which adds
 * no condition. The second is only the label.
 */
const tiers: [string, string][] = [
  ["all", "All Tiers"],
  ["provisional", "Provisional"],
  ["proven", "Proven"],
  ["partner", "Partner"],
];

/**
 * These are compared with enforcement_status, so "Restricted" finds the rows that store
 * visibility_restricted.
 */
const standings: [string, string][] = [
  ["all", "All Statuses"],
  ["active", "Active"],
  ["under_review", "Under Review"],
  ["visibility_restricted", "Restricted"],
  ["suspended", "Suspended"],
];

/** Every provider, with how they stand and how long they are for Elite members alone. */
export function ProviderDirectoryPage() {
  const [text, setText] = useState("");
  const [tier, setTier] = useState("all");
  const [standing, setStanding] = useState("all");
  const counts = useQuery(providerCounts);
  // With nothing typed and "proven" chosen, the key is ["admin-providers", "", "proven", "all"],
  // and the read has a single condition, the one on provider_tier.
  const pages = usePages(directoryProviders(text, tier, standing));
  const earlyAccess = useEarlyAccess();
  return (
    <AdminPage
      title="Provider Directory"
      subtitle="Manage all signal providers on the platform"
      icon={Users}
      note="Nobody becomes provisional, proven or partner yet: Tier Management gives tiers of other names."
    >
      <FigureTiles query={counts} tiles={tiles} className="grid-cols-3 sm:grid-cols-5" />
      <div className="flex flex-wrap items-center gap-2">
        <SearchField
          name="Search providers"
          placeholder="Search providers..."
          className="min-w-0 grow basis-full sm:basis-56"
          value={text}
          onChange={setText}
        />
        <FilterSelect name="Tier" value={tier} options={tiers} onChange={setTier} />
        <FilterSelect name="Status" value={standing} options={standings} onChange={setStanding} />
      </div>
      <QueryTable
        title={pages.query.data ? `Providers (${grouped(pages.total)})` : "Providers"}
        text="All registered signal providers"
        name="Providers"
        query={pages.query}
        pages={pages}
        columns={directoryColumns(earlyAccess)}
        empty={{ icon: Users, title: "No providers found" }}
        failure="Failed to load providers"
      />
    </AdminPage>
  );
}
