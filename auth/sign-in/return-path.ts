import { inAppPath } from "~/core/locale/in-app-path";
import { forget, readStored, store } from "~/core/storage";

const key = "authReturnTo";

/** Keeps the page to return to after signing in, unless it isn't one of this site. */
export function keepReturnPath(wanted: string | null): void {
  const path = inAppPath(wanted);
  if (path) store(key, path, "session");
}

export const keptReturnPath = (): string | null => inAppPath(readStored(key, "session"));

export const forgetReturnPath = (): void => forget(key, "session");
