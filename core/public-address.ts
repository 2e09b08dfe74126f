import { isNativeApp } from "~/core/native/shell";
import { siteOrigin } from "~/core/settings";

/** A page's address for somebody else. In the phone app the page's own origin leads nobody there. */
export const publicAddress = (path: string): string => (isNativeApp() ? siteOrigin : location.origin) + path;
