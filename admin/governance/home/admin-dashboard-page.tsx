/*
 * Builds the start page of the admin area from key figures, shortcuts and a list of recent
 * activity. The figures and the activity come from two separate queries, so one can load or fail
 * while the other is shown. The shortcuts are fixed and need no data.
 */
import { useQuery } from "@tanstack/react-query";
import {
  Activity,
  BarChart3,
  CreditCard,
  Crown,
  FileCheck,
  LayoutDashboard,
  Radio,
  Settings,
  ShieldCheck,
  TrendingUp,
  Users,
} from "lucide-react";
import { AdminPage } from "~/admin/admin-page";
import { FigureTiles, type Tile } from "~/admin/figure-tiles";
import { type QuickAction, QuickActions } from "~/admin/quick-actions";
import { Card, CardHeader, CardTitle } from "~/ui/card";
import { EmptyState } from "~/ui/empty-state";
import { fullDay } from "~/ui/format/dates";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { type HomeFigures, homeActivity, homeFigures } from "./home-reads";

/**
 * Each value picks one figure out of what homeFigures reads, so a new tile needs its figure added
 * there first. The type of the figures follows that query, and a wrong name fails to compile.
 */
const tiles: Tile<HomeFigures>[] = [
  { label: "Total Users", icon: Users, to: "/admin/users", value: (figures) => figures.totalUsers },
  { label: "Signal Providers", icon: Radio, to: "/admin/providers", value: (figures) => figures.totalProviders },
  { label: "Total Signals", icon: TrendingUp, to: "/admin/analytics", value: (figures) => figures.totalSignals },
  { label: "Premium Users", icon: Crown, to: "/admin/payments", value: (figures) => figures.premiumUsers },
];

/**
 * Four of these lead to the same pages as the tiles above; moderation and settings are reached
 * only from here.
 */
const quickActions: QuickAction[] = [
  { label: "Manage Users", icon: Users, to: "/admin/users" },
  { label: "Review Payments", icon: CreditCard, to: "/admin/payments" },
  { label: "Content Moderation", icon: ShieldCheck, to: "/admin/moderation" },
  { label: "Provider Applications", icon: FileCheck, to: "/admin/providers" },
  { label: "View Analytics", icon: BarChart3, to: "/admin/analytics" },
  { label: "Platform Settings", icon: Settings, to: "/admin/settings" },
];

/**
 * The query hook may stand inside the JSX because it runs on each render. Behind a condition it
 * would break the order of hooks.
 */
export const AdminDashboardPage = () => (
  <AdminPage title="Admin Dashboard" subtitle="Platform overview and key metrics" icon={LayoutDashboard}>
    <FigureTiles query={useQuery(homeFigures)} tiles={tiles} />
    <div className="grid items-start gap-4 lg:grid-cols-2">
      <QuickActions actions={quickActions} />
      <Card className="min-w-0">
        <CardHeader>
          <CardTitle>Recent Activity</CardTitle>
        </CardHeader>
        <RecentActivity />
      </Card>
    </div>
  </AdminPage>
);

/**
 * The key of an entry joins its type and id, since signals and topics come from different tables
 * and nothing here rules out equal ids.
 */
function RecentActivity() {
  // Arrives merged, sorted and cut to eight, so the entries are drawn as they come. Long
  // descriptions are cut by the layout and stay readable in the title attribute.
  const activity = useQuery(homeActivity);
  return (
    <QueryView
      query={activity}
      loading={<Skeleton className="mx-3 mb-3 h-72" />}
      failed={{ className: "mx-3 mb-3" }}
      empty={<EmptyState icon={Activity} title="No recent activity" className="mx-3 mb-3" />}
    >
      {(items) => (
        <ul className="divide-y divide-border/50 border-t">
          {items.map(({ type, id, description, created_at }) => (
            <li key={type + id} className="flex h-9 items-center gap-2.5 px-3 text-xs">
              <Activity aria-hidden className="size-3.5 shrink-0 text-muted-foreground" />
              <span title={description} className="min-w-0 flex-1 truncate text-foreground">
                {description}
              </span>
              <time dateTime={created_at} className="shrink-0 text-muted-foreground">
                {fullDay(created_at)}
              </time>
            </li>
          ))}
        </ul>
      )}
    </QueryView>
  );
}
