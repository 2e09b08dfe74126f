import type { Address } from "~/core/locale/addresses";
import { cleanPath } from "~/core/locale/routing";

/**
 * Where a visitor without a session is sent. Only an invite is worth coming back to: its code stands in the address
 * and nowhere else.
 */
export function signInPath(wantedPath: string, query: string): Address {
  const path = cleanPath(wantedPath);
  return path === "/community/join" ? `/auth?returnTo=${encodeURIComponent(path + query)}` : "/auth";
}
