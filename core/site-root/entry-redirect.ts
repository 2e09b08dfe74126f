import { builtLocales, routing } from "~/core/locale/routing";

/** Key under which an earlier choice of language is remembered. */
const localePreferenceKey = "vornacle_locale";
const seenKey = "vn_has_seen_onboarding";

interface Device {
  storage: () => Storage;
  /** What lasts until the tab closes. */
  tabStorage: () => Storage;
  languages: readonly string[];
}

function storedLocale({ storage }: Device): string | null {
  try {
    return storage().getItem(localePreferenceKey);
  } catch {
    return null;
  }
}

function localeOf(device: Device): string {
  const stored = storedLocale(device);
  if (stored && builtLocales.includes(stored)) return stored;
  const spoken = device.languages.map((language) => language.slice(0, 2).toLowerCase());
  return spoken.find((language) => builtLocales.includes(language)) ?? routing.defaultLocale;
}

/** The value is not parsed: the page itself finds out whether the session still holds. */
const isSession = (key: string, value: string | null) =>
  key.startsWith("sb-") && key.endsWith("-auth-token") && value !== null && value !== "null" && value.length > 20;

export const holdsSession = (storage: Storage) =>
  Object.keys(storage).some((key) => isSession(key, storage.getItem(key)));

/**
 * Where a device begins: the dashboard with a stored session, the marketplace on a later visit, the landing page at
 * the first one. Every target names its file, because the phone shell resolves no directory.
 */
export function entryTarget(device: Device): string {
  let hasSession = false;
  let hasVisited = false;
  try {
    const storage = device.storage();
    hasSession = holdsSession(storage) || holdsSession(device.tabStorage());
    hasVisited = storage.getItem(seenKey) === "true";
    if (!hasSession && !hasVisited) storage.setItem(seenKey, "true");
  } catch {
    // blocked storage counts as a first visit
  }
  const page = hasSession ? "/dashboard" : hasVisited ? "/marketplace" : "";
  return `/${localeOf(device)}${page}/index.html`;
}
