import { late } from "~/core/late";

/** The frame's menus and dialogs. They come after the page, or with the first press on one of them. */
export const frameMenus = late(() => import("./late-parts"));
