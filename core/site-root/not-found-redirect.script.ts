import { notFoundTarget } from "./not-found-redirect";

/** Filled in when the site is built. */
declare const STATIC_PAGES: readonly string[];

location.replace(notFoundTarget(location, STATIC_PAGES));
