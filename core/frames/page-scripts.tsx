import { use, useEffect, useEffectEvent } from "react";
import {
  createPath,
  type DataRouteObject,
  type Location,
  matchRoutes,
  UNSAFE_DataRouterContext as RouterContext,
  UNSAFE_FrameworkContext as SiteContext,
  useBlocker,
} from "react-router";
import { cleanPath } from "~/core/locale/routing";
import { say } from "~/core/say";
import { isLeavingAsked, mayLeave } from "~/core/use-leave-question";

/**
 * The routes that an address can mean, by its first part. Matching it against all of them would take as long as drawing
 * a small page, and longer with every page to come.
 */
const routesLike = (routes: DataRouteObject[], first: string): DataRouteObject[] =>
  routes.flatMap((route) => {
    if (route.children) return [{ ...route, children: routesLike(route.children, first) } as DataRouteObject];
    const [own = ""] = (route.path ?? "").split("/");
    return own === first || own === "*" || own === "index.html?" ? [route] : [];
  });

/** Gives the scripts that the page at a location needs and that were not loaded yet. */
function useMissingScripts(): (location: Location) => string[] {
  const routes = use(RouterContext)?.router.routes ?? [];
  const site = use(SiteContext);
  return (location) => {
    const scriptsOf = (id: string) => {
      const route = site?.manifest.routes[id];
      return route ? [route.module, ...(route.imports ?? [])] : [];
    };
    const loaded = new Set(Object.keys(site?.routeModules ?? {}).flatMap(scriptsOf));
    const [, first = ""] = cleanPath(location.pathname).split("/");
    const needed = matchRoutes(routesLike(routes, first), location)?.flatMap(({ route }) => scriptsOf(route.id)) ?? [];
    return needed.filter((script) => !loaded.has(script));
  };
}

async function fetchScript(address: string): Promise<void> {
  const answer = await fetch(address);
  if (!answer.ok) throw new Error(`${address} is not there`);
  await answer.arrayBuffer(); // only a whole answer stays in the browser's cache
}

/**
 * Fetches a page's scripts before the router turns to it. The router itself would load the current page again when a
 * script can't be fetched, and without a connection that ends at the browser's own error page. `onStay` is called when
 * the user stays after all. React Router allows one blocker only, so questions before a page is left are asked here,
 * too, through `useLeaveQuestion`.
 */
export function PageScripts({ onStay }: { onStay: () => void }) {
  const missingScripts = useMissingScripts();
  const blocker = useBlocker(
    ({ currentLocation, nextLocation }) =>
      (isLeavingAsked() && nextLocation.pathname !== currentLocation.pathname) ||
      missingScripts(nextLocation).length > 0,
  );

  const open = useEffectEvent(async (location: Location, isWanted: () => boolean) => {
    if (!(await mayLeave())) {
      blocker.reset?.();
      onStay();
      return;
    }
    const address = createPath(location);
    try {
      await Promise.all(missingScripts(location).map(fetchScript));
      if (isWanted()) blocker.proceed?.();
    } catch {
      const isReachable = await fetch(address).then(
        () => true,
        () => false,
      );
      if (!isWanted()) return;
      blocker.reset?.();
      // The site can be reached, so the script itself is missing, for instance after an update. Loading the page anew
      // fetches the right ones.
      if (isReachable) {
        window.location.assign(address);
      } else {
        say("error", "This page can't be reached right now. Check your connection and try again.");
        onStay();
      }
    }
  });

  const wanted = blocker.state === "blocked" ? blocker.location : null;
  useEffect(() => {
    if (!wanted) return;
    let isWanted = true;
    void open(wanted, () => isWanted);
    return () => {
      isWanted = false;
    };
  }, [wanted]);
  return null;
}
