import { entryTarget } from "./entry-redirect";

const languages = navigator.languages?.length ? navigator.languages : [navigator.language ?? ""];
location.replace(entryTarget({ storage: () => window.localStorage, languages }));

setTimeout(() => {
  const hint = document.getElementById("retry-hint");
  if (hint) hint.hidden = false;
}, 3000);
