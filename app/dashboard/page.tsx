import { pageMeta } from "~/core/page-meta";
import { DashboardPage } from "~/feed/dashboard/dashboard-page";

export const meta = () =>
  pageMeta({
    title: "Dashboard",
    description: "Your Vornacle dashboard: signals, bookmarks, and trading insights.",
    robots: "noindex, nofollow",
  });

export default DashboardPage;
