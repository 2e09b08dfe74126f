import { useSyncExternalStore } from "react";
import { readStored, store } from "~/core/storage";

export type Theme = "light" | "dark" | "system";

const siteKey = "vornacle-site-theme";
const frameKey = "vornacle-theme";
const prefersDark = "(prefers-color-scheme: dark)";

/**
 * Whether the signed-in frame is shown. It has a theme choice of its own, which is dark until somebody chooses; the
 * public site has another one.
 */
let inFrame = false;
/**
 * The frame's choice. It is read once, when the frame begins, so that a choice that can't be stored still holds for
 * this page.
 */
let frameTheme: Theme = "dark";
const listeners = new Set<() => void>();

/** The public site's choice if it was made on this page, for the same reason. */
let chosen: Theme | undefined;

const storedFrameTheme = (): Theme => {
  const theme = readStored(frameKey);
  return theme === "light" || theme === "system" ? theme : "dark";
};

const siteTheme = (): Theme => {
  const theme = chosen ?? readStored(siteKey);
  return theme === "light" || theme === "dark" ? theme : "system";
};

/** Whether the page is one that is black whatever theme was chosen. */
let onBlackPage = false;

const isDark = (): boolean => {
  if (onBlackPage) return true;
  const theme = inFrame ? frameTheme : siteTheme();
  return theme === "system" ? window.matchMedia(prefersDark).matches : theme === "dark";
};

function paint(): void {
  const dark = isDark();
  document.documentElement.classList.toggle("dark", dark);
  document.documentElement.classList.toggle("light", !dark);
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
  frameTheme = storedFrameTheme();
  paint();
  return () => {
    inFrame = false;
    paint();
  };
}

/** Menus and toasts lie outside the black page's own element, so the whole document is painted dark for them. */
export function enterBlackPage(): () => void {
  onBlackPage = true;
  paint();
  return () => {
    onBlackPage = false;
    paint();
  };
}

export function setFrameTheme(theme: Theme): void {
  frameTheme = theme;
  store(frameKey, theme);
  paint();
}

function subscribe(changed: () => void): () => void {
  listeners.add(changed);
  return () => listeners.delete(changed);
}

/** The choice for the public site. It is known only in the browser; until the page has mounted, "light" stands for it. */
export const useSiteTheme = (): Theme => useSyncExternalStore(subscribe, siteTheme, () => "light");

/** The choice for the signed-in frame. */
export const useFrameTheme = (): Theme =>
  useSyncExternalStore(
    subscribe,
    () => frameTheme,
    () => "dark",
  );

/** Whether the page is painted dark right now. */
export const useIsDark = (): boolean =>
  useSyncExternalStore(
    subscribe,
    () => document.documentElement.classList.contains("dark"),
    () => true,
  );

/** Paints the page before anything is drawn. Stands in the head, so it can't import the rules above. */
export const firstPaintScript = (signedIn: boolean): string => `(function () {
  var theme = "${signedIn ? "dark" : "system"}";
  try {
    theme = localStorage.getItem("${signedIn ? frameKey : siteKey}") || theme;
  } catch (error) {}
  var dark = ${signedIn ? 'theme === "system"' : 'theme !== "dark" && theme !== "light"'}
    ? matchMedia("${prefersDark}").matches
    : theme !== "light";
  document.documentElement.classList.toggle("dark", dark);
  document.documentElement.style.colorScheme = dark ? "dark" : "light";
})();`;
