/** What opens over the page. None of it is needed for the first picture, so it comes as one script right after it. */
export { PostSignalDialog } from "~/signals/publish/post-signal-dialog";
export { AccountMenu } from "./account-menu";
export { HeaderUserMenu } from "./header-user-menu";
export { SearchPalette } from "./search-palette";
export { SidebarDrawer } from "./sidebar-drawer";
