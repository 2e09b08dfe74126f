/*
 * Shows how many people sign up, stay active, invite others and leave, for a range picked in the
 * header. One query feeds the tiles, the funnel and the referral section, so they agree with each
 * other. When the range changes, that query keeps the previous figures until the new ones arrive,
 * and the page doesn't fall back to placeholders. The upper tiles take the query itself, while the
 * sections below are drawn only once there is data, as the funnel needs real numbers for its
 * widths.
 */
import { useQuery } from "@tanstack/react-query";
import { Activity, Gift, Mail, TrendingUp, UserCheck, UserMinus, Users, UserX } from "lucide-react";
import { useState } from "react";
import { AdminPage } from "~/admin/admin-page";
import { FigureTiles, type Tile } from "~/admin/figure-tiles";
import { ChoiceBar } from "~/ui/choice-bar";
import { grouped } from "~/ui/format/counts";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { TableCard } from "~/ui/table-card";
import { type GrowthMetrics, type GrowthRange, growthFigures } from "./growth-metrics";

const ranges: [GrowthRange, string][] = [
  ["7d", "7D"],
  ["30d", "30D"],
  ["90d", "90D"],
];

/** Who comes, who stays and who leaves. */
export function GrowthAnalyticsPage() {
  const [range, setRange] = useState<GrowthRange>("30d");
  const metrics = useQuery(growthFigures(range));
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
              <FigureTiles query={metrics} tiles={referralTiles} className="grid-cols-2 p-3 pt-0 md:grid-cols-4" />
            </TableCard>
          </>
        )}
      </QueryView>
    </AdminPage>
  );
}

/**
 * The time spans named in the notes are fixed text and don't change with the chosen range.
 */
const tiles: Tile<GrowthMetrics>[] = [
  {
    label: "Total Users",
    icon: Users,
    value: ({ users }) => users,
    note: ({ new_users }) => `+${grouped(new_users)} new`,
  },
  { label: "DAU", icon: Activity, value: ({ daily }) => daily, note: () => "Last 24h" },
  { label: "WAU", icon: Activity, value: ({ weekly }) => weekly, note: () => "Last 7 days" },
  {
    label: "Onboarded",
    icon: UserCheck,
    value: ({ onboarded }) => onboarded,
    note: ({ onboardedShare }) => `${onboardedShare}% of users`,
  },
  { label: "Leads", icon: Mail, value: ({ leads }) => leads, note: () => "Email signups" },
  {
    label: "Referrals",
    icon: Gift,
    value: ({ referrals }) => referrals,
    note: ({ referralConvRate }) => `${referralConvRate}% converted`,
  },
  {
    label: "Churn Rate",
    icon: UserMinus,
    value: ({ churnRate }) => `${churnRate}%`,
    note: ({ churned }) => `${grouped(churned)} churned`,
    // Marks the tile only above 30, and goes by the rounded share: 30.4 has become 30 and stays
    // plain, 30.5 has become 31 and is marked.
    look: ({ churnRate }) => churnRate > 30 && "border-destructive/40 bg-destructive/5 [&_svg]:text-destructive",
  },
  {
    label: "Completed Referrals",
    icon: UserCheck,
    value: ({ completed_referrals }) => completed_referrals,
    note: () => "Signed up via invite",
  },
];

/**
 * Puts the counts about invitations together once more. They are read from the same metrics as the
 * tiles at the top, so a change to a field shows in both places.
 */
const referralTiles: Tile<GrowthMetrics>[] = [
  { label: "Total Invites", icon: Gift, value: ({ referrals }) => referrals },
  { label: "Signed Up", icon: UserCheck, value: ({ completed_referrals }) => completed_referrals },
  { label: "Conversion Rate", icon: TrendingUp, value: ({ referralConvRate }) => `${referralConvRate}%` },
  { label: "Churned (14d)", icon: UserX, value: ({ churned }) => churned },
];

/** Shows each step in relation to the first one, which counts everybody who ever left an address. */
function Funnel({ metrics }: { metrics: GrowthMetrics }) {
  const { leads, users, onboarded, weekly } = metrics;
  // Adding the two takes leads to be people without an account; anybody in both groups would count
  // twice.
  const everybody = leads + users;
  // With 20 leads, 80 users, 60 onboarded and 3 active, everybody is 100. The bars are then 100,
  // 80, 60 and 6 percent wide, the last one raised from 3. The constant assertion keeps each entry
  // a fixed triple, so that the count is still known to be a number when it is taken apart.
  const steps = [
    ["Leads (Email Signups)", everybody, "bg-forex/40"],
    ["Registered Users", users, "bg-primary/40"],
    ["Onboarded", onboarded, "bg-stocks/40"],
    ["Retained (WAU)", weekly, "bg-buy/40"],
  ] as const;
  // With no people at all, the division is by 1 instead of 0, which would give NaN and no valid
  // width. Each bar then has the least width, beside a count of 0.
  return (
    <dl className="flex flex-col gap-2.5 p-3 pt-0">
      {steps.map(([name, count, color]) => (
        <div key={name} className="items-center gap-3 text-xs sm:flex">
          <dt className="mb-1 text-muted-foreground sm:mb-0 sm:w-40">{name}</dt>
          <dd className="relative flex h-8 flex-1 items-center justify-center overflow-hidden rounded-sm bg-secondary">
            <span
              aria-hidden
              className={`absolute inset-y-0 left-0 ${color}`}
              // At least 6 % wide, so that even a tiny share can be seen.
              style={{ width: `${Math.max(6, (count / (everybody || 1)) * 100)}%` }}
            />
            <span className="figure relative font-semibold text-foreground">{grouped(count)}</span>
          </dd>
        </div>
      ))}
    </dl>
  );
}
