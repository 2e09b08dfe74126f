/*
 * Replaces the current page with the one that `entryTarget` picks, and shows a hint if this page
 * still stands after three seconds.
 */
import { entryTarget } from "./entry-redirect";

const languages = navigator.languages?.length ? navigator.languages : [navigator.language ?? ""];
const storages = { storage: () => window.localStorage, tabStorage: () => window.sessionStorage };
location.replace(entryTarget({ ...storages, languages }));

setTimeout(() => {
  const hint = document.getElementById("retry-hint");
  if (hint) hint.hidden = false;
}, 3000);
