/** The addresses of all pages; `app/pages.ts` fills it in, so that a link to a page that isn't there is a type error. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by declaration merging
export interface SitePages {}

type Known = SitePages extends { address: infer Path extends string } ? Path : `/${string}`;

type Place = Known | `${Exclude<Known, "/">}/`;

/** A path inside the site, with or without a last slash, a query and a fragment. */
export type Address = Place | `${Place}?${string}` | `${Place}#${string}`;
