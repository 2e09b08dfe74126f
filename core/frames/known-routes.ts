import type { ContextType } from "react";
import {
  UNSAFE_createClientRoutes as createRoutes,
  type UNSAFE_DataRouterContext as RouterContext,
  type UNSAFE_FrameworkContext as SiteContext,
} from "react-router";
import { cleanPath } from "~/core/locale/routing";

type Site = NonNullable<ContextType<typeof SiteContext>>;
type Router = NonNullable<ContextType<typeof RouterContext>>["router"];
type Routes = Site["manifest"]["routes"];

declare global {
  interface Window {
    __reactRouterManifest?: Site["manifest"];
  }
}

const partsOf = (path: string) => path.split("/").filter(Boolean);

/**
 * Whether an address can mean a route: all words of its path stand in the address, at the same places. A page's path is
 * whole, since no frame has one.
 */
const isLike = (path: string | undefined, address: string[]) =>
  partsOf(path ?? "").every((part, at) => part === address[at] || !/^[\w-]+$/.test(part));

/** The site's routes that the router doesn't know yet. */
let withheld: Routes = {};

/** Tells the routes that an address can mean from the others. */
function split(routes: Routes, pathname: string): { like: Routes; other: Routes } {
  const address = partsOf(cleanPath(pathname).toLowerCase());
  const like: Routes = {};
  const other: Routes = {};
  for (const [id, route] of Object.entries(routes)) (isLike(route?.path, address) ? like : other)[id] = route;
  return { like, other };
}

/**
 * Leaves the router the few routes that the address can mean. It ranks all that it has, twice, before it draws a page:
 * with those of the whole site that takes as long as drawing a small page, and longer with each one to come.
 */
export function withholdRoutes(pathname: string): void {
  const site = window.__reactRouterManifest;
  if (!site) return;
  const { like, other } = split(site.routes, pathname);
  site.routes = like;
  withheld = other;
}

/** Tells the router what an address can mean, before it turns there. */
export function learnRoutes(router: Router, site: Site, pathname: string): void {
  const { like, other } = split(withheld, pathname);
  withheld = other;
  Object.assign(site.manifest.routes, like);
  for (const frame of new Set(Object.values(like).map((route) => route?.parentId))) {
    router.patchRoutes(frame ?? null, createRoutes(like, site.routeModules, null, site.ssr, site.isSpaMode, frame));
  }
}
