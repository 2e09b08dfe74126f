import { late } from "~/core/late";

/** The frame's menus and dialogs. */
export const frameMenus = late(() => import("./late-parts"));
