/*
 * Shows how many providers each tier has and lets staff move a provider to another one. A single
 * query feeds both the tiles and the table, so they are always based on the same rows.
 * `TierChoice` stores a change by itself and names `providers` as changed, which is the table that
 * this query names as shown.
 */
import { useQuery } from "@tanstack/react-query";
import { Layers } from "lucide-react";
import { AdminPage } from "~/admin/admin-page";
import { FigureTiles, type Tile } from "~/admin/figure-tiles";
import { QueryTable } from "~/admin/query-table";
import { Badge } from "~/ui/badge";
import type { Column } from "~/ui/data-table";
import { grouped } from "~/ui/format/counts";
import { plainPercent } from "~/ui/format/percent";
import { revenueTier, revenueTiers } from "./revenue-tiers";
import { TierChoice } from "./tier-choice";
import { type TierProvider, tierProviders } from "./tier-reads";

const tiles = revenueTiers.map(
  ({ value, name }): Tile<TierProvider[]> => ({
    label: name,
    note: () => "providers",
    // A provider without a stored tier, be it null or empty, counts as "standard". Of three
    // providers with null, "standard" and "gold", the Standard tile shows 2 and the Gold tile 1.
    value: (providers) => providers.filter(({ provider_tier }) => (provider_tier || "standard") === value).length,
  }),
);

const columns: Column<TierProvider>[] = [
  { head: "Provider", cell: ({ name }) => <span className="font-medium text-foreground">{name}</span> },
  {
    head: "Current Tier",
    cell: ({ provider_tier }) => {
      // The badge shows the tier that counts for the share, not the stored word: null and words
      // that are no tier give "Standard". `TierChoice` in the same row tells when such a word
      // means a block.
      const { name, variant } = revenueTier(provider_tier);
      return <Badge variant={variant}>{name}</Badge>;
    },
  },
  { head: "Score", isEnd: true, cell: ({ performance_score }) => performance_score?.toFixed(0) ?? "--" },
  { head: "Win Rate", isEnd: true, cell: ({ win_rate }) => (win_rate === null ? "--" : plainPercent(win_rate, 1)) },
  { head: "Signals", isEnd: true, cell: ({ total_signals }) => grouped(total_signals) },
  { head: "Change Tier", cell: (provider) => <TierChoice provider={provider} /> },
];

/** Which share of the revenue each provider gets. */
export function TierManagementPage() {
  const providers = useQuery(tierProviders);
  return (
    <AdminPage title="Tier Management" subtitle="Manage provider tier system and promotions" icon={Layers}>
      <FigureTiles query={providers} tiles={tiles} />
      <QueryTable
        title={providers.data ? `Providers by Tier (${providers.data.length})` : "Providers by Tier"}
        name="Providers by tier"
        query={providers}
        columns={columns}
        empty={{ icon: Layers, title: "No providers found" }}
      />
    </AdminPage>
  );
}
