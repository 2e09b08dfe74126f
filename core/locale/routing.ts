/** The one locale configuration. Pages are built for English only; the prefixes of all locales are known. */
export const routing = {
  locales: ["en", "es", "fr", "de", "pt", "zh", "ja", "ko", "ar", "hi", "ru"],
  defaultLocale: "en",
  localePrefix: "as-needed",
} as const;

/** Locales that have pages of their own. */
export const builtLocales: readonly string[] = ["en"];

const localePrefix = new RegExp(`^/(${routing.locales.join("|")})(?=/|$)`);

/** The path without its locale: "/en/dashboard" is "/dashboard", "/english" stays. */
const withoutLocale = (path: string): string => path.replace(localePrefix, "") || "/";

/**
 * The one form in which paths are compared: no locale, no "/index.html", no last slash. Starts from the site root
 * and from the phone shell carry all three.
 */
export const cleanPath = (path: string): string =>
  withoutLocale(path)
    .replace(/\/index\.html$/, "/")
    .replace(/(?<=.)\/+$/, "") || "/";

/** An in-app path as it is written in links: the default locale carries no prefix. */
export const withLocale = (path: string, locale: string): string =>
  locale === routing.defaultLocale ? path : `/${locale}${path === "/" ? "" : path}`;

/** True on the path itself and on everything below it. */
export const isWithin = (path: string, section: string): boolean => path === section || path.startsWith(`${section}/`);
