import { late } from "~/core/late";

/** Fetched by those who open or have it. */
export const accountManagerCard = late(() => import("./account-manager-card").then((file) => file.AccountManagerCard));
export const overviewTab = late(() => import("./overview-tab").then((file) => file.OverviewTab));
export const proToolsPanel = late(() => import("~/feed/pro-tools/pro-tools-panel").then((file) => file.ProToolsPanel));

/** Fetched when everything else is there. */
export const dashboardNudges = late(() => import("./dashboard-nudges").then((file) => file.DashboardNudges));
