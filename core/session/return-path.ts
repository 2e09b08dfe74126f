import { inAppPath } from "~/core/locale/in-app-path";
import { cleanPath } from "~/core/locale/routing";
import { forget, readStored, store } from "~/core/storage";

const key = "authReturnTo";

/** Pages to which nobody has to return: without a wanted page, signing in leads to the dashboard. */
const leadsNowhere = (path: string) =>
  ["/", "/auth", "/onboarding", "/dashboard"].includes(cleanPath(path.split(/[?#]/, 1)[0] ?? ""));

/**
 * Keeps the page that somebody came for until they are signed in and through with the wizard, unless it isn't one of
 * this site.
 */
export function keepReturnPath(wanted: string | null): void {
  const path = inAppPath(wanted);
  if (path && !leadsNowhere(path)) store(key, path, "session");
}

export function keptReturnPath(): string | null {
  const path = inAppPath(readStored(key, "session"));
  return path && !leadsNowhere(path) ? path : null;
}

export const forgetReturnPath = (): void => forget(key, "session");

/**
 * Where a mailed link leads after signing in. It names the wanted page itself, since it may be opened on another
 * device.
 */
export const mailedReturn = (): string => window.location.origin + (keptReturnPath() ?? "/");
