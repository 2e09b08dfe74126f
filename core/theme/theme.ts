import { useSyncExternalStore } from "react";
import { readStored, store } from "~/core/storage";

type Theme = "light" | "dark" | "system";

const siteKey = "vornacle-site-theme";
const frameKey = "vornacle-theme";
const prefersDark = "(prefers-color-scheme: dark)";

/**
 * Two choices are kept: one for the public site, one for the signed-in frame, which knows only light and dark and is
 * dark unless the device stored "light". Whoever changes either goes through here, so that one place paints the page.
 */
let inFrame = false;
/** Read once when the frame begins: a choice that can't be stored still holds for this page. */
let frameIsDark = true;
const listeners = new Set<() => void>();

/** The public site's choice as made on this page, for the same reason. */
let chosen: Theme | undefined;

const siteTheme = (): Theme => {
  const theme = chosen ?? readStored(siteKey);
  return theme === "light" || theme === "dark" ? theme : "system";
};

/** Whether a page stands that is black whatever was chosen. */
let onBlackPage = false;

const isDark = (): boolean => {
  if (onBlackPage) return true;
  if (inFrame) return frameIsDark;
  const theme = siteTheme();
  return theme === "system" ? window.matchMedia(prefersDark).matches : theme === "dark";
};

function paint(): void {
  const dark = isDark();
  document.documentElement.classList.toggle("dark", dark);
  document.documentElement.style.colorScheme = dark ? "dark" : "light";
  for (const changed of listeners) changed();
}

/** Follows the system's theme while the page lives; gives back what ends it. */
export function followSystemTheme(): () => void {
  const media = window.matchMedia(prefersDark);
  media.addEventListener("change", paint);
  paint();
  return () => media.removeEventListener("change", paint);
}

export function setSiteTheme(theme: Theme): void {
  chosen = theme;
  store(siteKey, theme);
  paint();
}

/** While the signed-in frame stands, its own choice decides. */
export function enterFrameTheme(): () => void {
  inFrame = true;
  frameIsDark = readStored(frameKey) !== "light";
  paint();
  return () => {
    inFrame = false;
    paint();
  };
}

/** A black page's menus and toasts stand outside it, and must fit it all the same. */
export function enterBlackPage(): () => void {
  onBlackPage = true;
  paint();
  return () => {
    onBlackPage = false;
    paint();
  };
}

export function setFrameTheme(theme: Theme): void {
  frameIsDark = theme !== "light";
  store(frameKey, theme);
  paint();
}

function subscribe(changed: () => void): () => void {
  listeners.add(changed);
  return () => listeners.delete(changed);
}

/** The choice for the public site. It is known only in the browser; until the page has mounted, "light" stands for it. */
export const useSiteTheme = (): Theme => useSyncExternalStore(subscribe, siteTheme, () => "light");

/** Whether the page is painted dark right now. */
export const useIsDark = (): boolean =>
  useSyncExternalStore(
    subscribe,
    () => document.documentElement.classList.contains("dark"),
    () => true,
  );

/** Paints the page before anything is drawn. Stands in the head, so it can't import the rules above. */
export const firstPaintScript = (signedIn: boolean): string => `(function () {
  var dark = ${signedIn};
  try {
    var site = localStorage.getItem("${siteKey}");
    dark = ${
      signedIn
        ? `localStorage.getItem("${frameKey}") !== "light"`
        : `site === "dark" || (site !== "light" && matchMedia("${prefersDark}").matches)`
    };
  } catch (error) {}
  document.documentElement.classList.toggle("dark", dark);
  document.documentElement.style.colorScheme = dark ? "dark" : "light";
})();`;
