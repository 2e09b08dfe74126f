import { isNativeApp } from "~/core/native/shell";
import { siteOrigin } from "~/core/settings";
import { useHydrated } from "~/core/use-hydrated";

/** A page's address for somebody else. In the phone app the page's own origin leads nobody there. */
export const publicAddress = (path: string): string => (isNativeApp() ? siteOrigin : location.origin) + path;

/** The same for a link that is already on the prebuilt page. */
export const usePublicAddress = (path: string): string => (useHydrated() ? publicAddress(path) : siteOrigin + path);
