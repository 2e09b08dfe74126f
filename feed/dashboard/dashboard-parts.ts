import { late } from "~/core/late";
import { pagePart } from "~/core/query/page-part";

/** Fetched only for users who have them. */
export const accountManagerCard = pagePart("account-manager", () =>
  import("./account-manager-card").then((file) => file.AccountManagerCard),
);
export const proToolsPanel = pagePart("pro-tools", () =>
  import("~/feed/pro-tools/pro-tools-panel").then((file) => file.ProToolsPanel),
);

/** Fetched when the tab is opened. */
export const overviewTab = late(() => import("./overview-tab").then((file) => file.OverviewTab));

/** Fetched after everything else on the page. */
export const dashboardNudges = late(() => import("./dashboard-nudges").then((file) => file.DashboardNudges));
