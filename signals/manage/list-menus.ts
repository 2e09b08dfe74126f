import { late } from "~/core/late";

/** What opens over the list of a provider's signals. It comes after the list, or with the first press. */
export const listMenus = late(() => import("./menus-and-dialogs"));
