import { builtLocales } from "~/core/locale/routing";

/** Pages built once for all identifiers, in the order in which they are tried. */
export const DYNAMIC = [
  { parent: "/community/groups/", placeholder: "_placeholder" },
  { parent: "/community/dm/", placeholder: "_placeholder" },
  { parent: "/forum/", placeholder: "_placeholder" },
  { parent: "/blog/", placeholder: "_placeholder" },
  { parent: "/signals/", placeholder: "_" },
  { parent: "/provider/", placeholder: "_" },
  { parent: "/live/", placeholder: "_" },
  { parent: "/s/", placeholder: "_" },
  { parent: "/u/", placeholder: "_" },
  { parent: "/p/", placeholder: "_" },
  { parent: "/join/", placeholder: "_" },
];

const endsInFile = /\.[A-Za-z0-9]+$/;

interface Place {
  pathname: string;
  search: string;
  hash: string;
}

/** A path without a file of its own, split into its locale prefix and the rest. */
function splitLocale(path: string): { prefix: string; core: string } {
  const locale = builtLocales.find((known) => path === `/${known}` || path.startsWith(`/${known}/`));
  const core = locale ? path.slice(locale.length + 1) || "/" : path;
  return { prefix: locale ? `/${locale}` : "", core: core.replace(/\/index\.html$/, "/") };
}

function withFile(path: string): string {
  if (endsInFile.test(path)) return path;
  return `${path.replace(/\/$/, "")}/index.html`;
}

function placeholderTarget(prefix: string, core: string, { search, hash }: Place): string | null {
  const row = DYNAMIC.find(({ parent }) => core.startsWith(parent));
  if (!row) return null;
  const [identifier = "", ...below] = core.slice(row.parent.length).split("/");
  if (!identifier || identifier === row.placeholder) return null;
  const page = `${prefix || "/en"}${row.parent}${row.placeholder}/${below.join("/")}`;
  const query = search.length > 1 ? `${search.slice(1)}&` : "";
  return `${withFile(page)}?${query}__realId=${encodeURIComponent(identifier)}${hash}`;
}

/**
 * Where a path leads that the host has no file for. `staticPages` are the pages that lie under a dynamic parent
 * without being one of its records, such as "/provider/signals".
 */
export function notFoundTarget(place: Place, staticPages: readonly string[]): string {
  const { prefix, core } = splitLocale(place.pathname);
  const page = core.replace(/(?<=.)\/$/, "");
  if (staticPages.includes(page)) return `/en${page}/index.html${place.search}${place.hash}`;
  const placeholder = placeholderTarget(prefix, core, place);
  if (placeholder) return placeholder;
  // The landing page exists, so this ends every chain of fallbacks.
  if (prefix) return `${prefix}/index.html`;
  return withFile(`/en/${core.replace(/^\/+/, "")}`) + place.search + place.hash;
}
