/*
 * Shows staff how revenue is split, from two sources: the settings stored in `platform_configs`
 * and the tiers fixed in `revenueTiers`. The tiers are turned into table rows once, when the
 * module loads, while the settings are read by a query. A spinner covers both during the first
 * read, and the page offers no way to change either.
 */
import { useQuery } from "@tanstack/react-query";
import { Percent } from "lucide-react";
import { AdminPage } from "~/admin/admin-page";
import { Badge } from "~/ui/badge";
import { Card } from "~/ui/card";
import { type Column, DataTable } from "~/ui/data-table";
import { titleCase } from "~/ui/format/capitalized";
import { PageSpinner } from "~/ui/page-spinner";
import { QueryView } from "~/ui/query-view";
import { TableCard } from "~/ui/table-card";
import { revenueTiers } from "./revenue-tiers";
import { revenueShares } from "./tier-reads";

/**
 * The tiers have no `id` of their own, so their `value` serves as one. It differs for each tier,
 * which a row's identity needs.
 */
const rows = revenueTiers.map((tier) => ({ ...tier, id: tier.value }));

const columns: Column<(typeof rows)[number]>[] = [
  { head: "Tier", cell: ({ name, variant }) => <Badge variant={variant}>{name}</Badge> },
  {
    head: "Provider Share",
    isEnd: true,
    // Shares and fees are already whole percents, so they are printed without any conversion: Gold
    // has 75 and 25, shown as "75%" and "25%".
    cell: ({ share }) => <span className="figure font-semibold text-foreground">{share}%</span>,
  },
  { head: "Platform Fee", isEnd: true, cell: ({ fee }) => <span className="figure">{fee}%</span> },
  { head: "Description", cell: ({ text }) => <span className="text-muted-foreground">{text}</span> },
];

/** What providers keep of their revenue, by tier. Nothing is changed here. */
export function RevenueSharePage() {
  // The stored settings don't feed the tier table, so a change in `platform_configs` alters only
  // the upper card.
  const configs = useQuery(revenueShares);
  // `isLoading` is true only while a first read runs without data, so a later refetch doesn't
  // bring the spinner back. The table of tiers stands outside `QueryView` and therefore also
  // appears when the settings are empty or couldn't be read.
  return (
    <AdminPage
      title="Revenue Share"
      subtitle="Configure provider revenue sharing by tier"
      note="No payout takes a fee yet."
      icon={Percent}
    >
      {configs.isLoading ? (
        <PageSpinner />
      ) : (
        <>
          <QueryView query={configs} loading={null} empty={null}>
            {(settings) => (
              <Card className="p-4">
                <h2 className="text-sm font-semibold text-foreground">Platform Configuration</h2>
                <dl className="mt-2 divide-y">
                  {settings.map(({ id, key, value, description }) => (
                    <div key={id} className="flex items-center justify-between gap-4 py-2.5 last:pb-0">
                      <dt className="text-xs font-medium text-foreground">
                        {titleCase(key)}
                        {description && (
                          <span className="mt-0.5 block font-normal text-muted-foreground">{description}</span>
                        )}
                      </dt>
                      <dd className="figure text-sm font-semibold text-foreground">{value}%</dd>
                    </div>
                  ))}
                </dl>
              </Card>
            )}
          </QueryView>
          <TableCard title="Revenue Share by Tier">
            <DataTable name="Revenue share by tier" rows={rows} columns={columns} />
          </TableCard>
        </>
      )}
    </AdminPage>
  );
}
