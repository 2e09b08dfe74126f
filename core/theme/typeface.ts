import { useEffect } from "react";
import { useSettledPage } from "~/core/query/use-settled-page";
import { store } from "~/core/storage";

const key = "vornacle-typeface";

/**
 * On a slow line the house's typefaces keep a page waiting for half a second. A browser that hasn't got them shows it in
 * letters of the device first. Stands in the head, so that nobody else sees those.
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

/** Draws nothing. Has the typefaces fetched once the page stands; without them it stays as it is. */
export function Typefaces() {
  const isSettled = useSettledPage();
  useEffect(() => {
    if (isSettled) fetchTypefaces().catch(() => {});
  }, [isSettled]);
  return null;
}
