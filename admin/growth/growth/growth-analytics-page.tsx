import { useQuery } from "@tanstack/react-query";
import { Activity, Gift, Mail, TrendingUp, UserCheck, UserMinus, Users, UserX } from "lucide-react";
import { useMemo, useState } from "react";
import { AdminPage } from "~/admin/admin-page";
import { FigureTiles, type Tile } from "~/admin/figure-tiles";
import { ChoiceBar } from "~/ui/choice-bar";
import { rightNow } from "~/ui/clock";
import { grouped } from "~/ui/format/counts";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { TableCard } from "~/ui/table-card";
import { type GrowthMetrics, type GrowthRange, growthMetrics, growthRows } from "./growth-metrics";

const ranges: [GrowthRange, string][] = [
  ["7d", "7D"],
  ["30d", "30D"],
  ["90d", "90D"],
];

/** Who comes, who stays and who leaves. */
export function GrowthAnalyticsPage() {
  const [range, setRange] = useState<GrowthRange>("30d");
  const rows = useQuery(growthRows);
  const metrics = {
    ...rows,
    data: useMemo(() => rows.data && growthMetrics(rows.data, range, rightNow()), [rows.data, range]),
  };
  return (
    <AdminPage
      title="Growth Analytics"
      subtitle="Funnel, activation, and retention metrics"
      icon={TrendingUp}
      actions={<ChoiceBar name="Date range" value={range} options={ranges} onChange={setRange} />}
    >
      <FigureTiles query={metrics} tiles={tiles} />
      <QueryView query={metrics} loading={<Skeleton className="h-52" />}>
        {(full) => (
          <>
            <TableCard title="Growth Funnel">
              <Funnel metrics={full} />
            </TableCard>
            <TableCard title="Referral Performance">
              <FigureTiles query={metrics} tiles={referralTiles} className="grid-cols-2 p-3 pt-0 lg:grid-cols-4" />
            </TableCard>
          </>
        )}
      </QueryView>
    </AdminPage>
  );
}

const tiles: Tile<GrowthMetrics>[] = [
  {
    label: "Total Users",
    icon: Users,
    value: ({ totalUsers }) => totalUsers,
    note: ({ newUsers }) => `+${grouped(newUsers)} new`,
  },
  { label: "DAU", icon: Activity, value: ({ dauCount }) => dauCount, note: () => "Last 24h" },
  { label: "WAU", icon: Activity, value: ({ wauCount }) => wauCount, note: () => "Last 7 days" },
  {
    label: "Onboarded",
    icon: UserCheck,
    value: ({ onboardedCount }) => onboardedCount,
    note: ({ onboardedShare }) => `${onboardedShare}% of users`,
  },
  { label: "Leads", icon: Mail, value: ({ totalLeads }) => totalLeads, note: () => "Email signups" },
  {
    label: "Referrals",
    icon: Gift,
    value: ({ totalReferrals }) => totalReferrals,
    note: ({ referralConvRate }) => `${referralConvRate}% converted`,
  },
  {
    label: "Churn Rate",
    icon: UserMinus,
    value: ({ churnRate }) => `${churnRate}%`,
    note: ({ churnedCount }) => `${grouped(churnedCount)} churned`,
    look: ({ churnRate }) => churnRate > 30 && "border-destructive/40 bg-destructive/5 [&_svg]:text-destructive",
  },
  {
    label: "Completed Referrals",
    icon: UserCheck,
    value: ({ completedReferrals }) => completedReferrals,
    note: () => "Signed up via invite",
  },
];

const referralTiles: Tile<GrowthMetrics>[] = [
  { label: "Total Invites", icon: Gift, value: ({ totalReferrals }) => totalReferrals },
  { label: "Signed Up", icon: UserCheck, value: ({ completedReferrals }) => completedReferrals },
  { label: "Conversion Rate", icon: TrendingUp, value: ({ referralConvRate }) => `${referralConvRate}%` },
  { label: "Churned (14d)", icon: UserX, value: ({ churnedCount }) => churnedCount },
];

/** Each step beside the first one, which holds everybody who ever left an address. */
function Funnel({ metrics }: { metrics: GrowthMetrics }) {
  const { totalLeads, totalUsers, onboardedCount, wauCount } = metrics;
  const everybody = totalLeads + totalUsers;
  const steps = [
    ["Leads (Email Signups)", everybody, "bg-forex/40"],
    ["Registered Users", totalUsers, "bg-primary/40"],
    ["Onboarded", onboardedCount, "bg-stocks/40"],
    ["Retained (WAU)", wauCount, "bg-buy/40"],
  ] as const;
  return (
    <dl className="flex flex-col gap-2.5 p-3 pt-0">
      {steps.map(([name, count, color]) => (
        <div key={name} className="items-center gap-3 text-xs sm:flex">
          <dt className="mb-1 text-muted-foreground sm:mb-0 sm:w-40">{name}</dt>
          <dd className="relative flex h-8 flex-1 items-center justify-center overflow-hidden rounded-sm bg-secondary">
            <span
              aria-hidden
              className={`absolute inset-y-0 left-0 ${color}`}
              // What is next to nothing still shows.
              style={{ width: `${Math.max(6, (count / (everybody || 1)) * 100)}%` }}
            />
            <span className="figure relative font-semibold text-foreground">{grouped(count)}</span>
          </dd>
        </div>
      ))}
    </dl>
  );
}
