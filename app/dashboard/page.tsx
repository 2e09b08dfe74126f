import { pageMeta } from "~/core/page-meta";
import { DashboardOutline } from "~/feed/dashboard/dashboard-outline";

export const meta = () =>
  pageMeta({
    title: "Dashboard",
    description: "Your Vornacle dashboard: signals, bookmarks, and trading insights.",
    robots: "noindex, nofollow",
  });

export const handle = { outline: DashboardOutline };

export { DashboardPage as default } from "~/feed/dashboard/dashboard-page";
