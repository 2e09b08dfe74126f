import { isNativeApp } from "~/core/native/shell";
import { siteOrigin } from "~/core/settings";
import { useHydrated } from "~/core/use-hydrated";

/** A page's address to pass on to others. In the phone app, the page's own origin works on that phone only. */
export const publicAddress = (path: string): string => (isNativeApp() ? siteOrigin : location.origin) + path;

/** The same for a link in a prebuilt page, which has to be drawn before the browser's own address is known. */
export const usePublicAddress = (path: string): string => (useHydrated() ? publicAddress(path) : siteOrigin + path);
