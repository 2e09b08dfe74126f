import { use, useEffect } from "react";
import { UNSAFE_DataRouterContext as RouterContext, useLocation } from "react-router";

const takeovers = ["wheel", "touchstart", "pointerdown", "keydown"];

/**
 * On the way back the router scrolls a page to where its reader left it as soon as it is drawn. Mostly its rows come a
 * moment later, and only then is it long enough: the page follows, until it is there or the reader takes over.
 */
export function ScrollBack() {
  const router = use(RouterContext)?.router;
  const { key } = useLocation();

  // biome-ignore lint/correctness/useExhaustiveDependencies: each visit has a place of its own
  useEffect(() => {
    const place = router?.state.restoreScrollPosition;
    if (typeof place !== "number" || window.scrollY >= Math.floor(place)) return;
    const following = new AbortController();
    const page = new ResizeObserver(() => {
      window.scrollTo(0, place);
      if (window.scrollY >= Math.floor(place)) following.abort();
    });
    following.signal.addEventListener("abort", () => page.disconnect());
    for (const takeover of takeovers) {
      window.addEventListener(takeover, () => following.abort(), { signal: following.signal, passive: true });
    }
    page.observe(document.body);
    return () => following.abort();
  }, [router, key]);
  return null;
}
