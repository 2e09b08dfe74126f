import { pageMeta } from "~/core/page-meta";
import { DashboardOutline } from "~/feed/dashboard/dashboard-outline";
import { DashboardPage } from "~/feed/dashboard/dashboard-page";

export const meta = () =>
  pageMeta({
    title: "Dashboard",
    description: "Your Vornacle dashboard: signals, bookmarks, and trading insights.",
    robots: "noindex, nofollow",
  });

export const handle = { outline: DashboardOutline };

export default DashboardPage;
