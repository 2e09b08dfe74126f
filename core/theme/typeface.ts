import { useEffect } from "react";
import { useSettledPage } from "~/core/query/use-settled-page";
import { store } from "~/core/storage";

const key = "vornacle-typeface";

/**
 * On a slow line a page would wait half a second for the site's typefaces. A browser that hasn't fetched them yet shows
 * the page in the device's own letters first. This runs in the page's head, so that other browsers never show those.
 */
export const typefaceScript = `(function () {
  var isHere = false;
  try {
    isHere = localStorage.getItem("${key}") !== null;
  } catch (error) {}
  if (!isHere) document.documentElement.dataset.typeface = "later";
})();`;

async function fetchTypefaces(): Promise<void> {
  const { dataset } = document.documentElement;
  if (!dataset.typeface) return;
  await Promise.all(["Inter", "JetBrains Mono"].map((name) => document.fonts.load(`1em "${name} Variable"`)));
  delete dataset.typeface;
  store(key, "here");
}

/**
 * Draws nothing. Fetches the typefaces once the page has read what it shows. If that fails, the device's letters stay.
 */
export function Typefaces() {
  const isSettled = useSettledPage();
  useEffect(() => {
    if (isSettled) fetchTypefaces().catch(() => {});
  }, [isSettled]);
  return null;
}
