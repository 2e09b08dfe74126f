import { use, useEffect } from "react";
import { UNSAFE_DataRouterContext as RouterContext, ScrollRestoration, useLocation } from "react-router";
import { readStored } from "~/core/storage";

/** The name under which the router stores how far each page of this tab was scrolled. */
const placesKey = "vornacle-scroll-positions";

const takeovers = ["wheel", "touchstart", "pointerdown", "keydown"];

/**
 * On the way back, and when a page is loaded anew, the router scrolls it at once to where its reader left it. Mostly
 * the page is too short for that until its rows have come: this scrolls on as it grows, until the place is reached or
 * the reader scrolls or presses something.
 */
export function ScrollBack() {
  const router = use(RouterContext)?.router;
  const { key } = useLocation();

  useEffect(() => {
    const before = router?.state.restoreScrollPosition;
    const place = typeof before === "number" ? before : JSON.parse(readStored(placesKey, "session") ?? "{}")[key];
    const isThere = () => window.scrollY >= Math.floor(place);
    if (!place || isThere()) return;
    const following = new AbortController();
    const page = new ResizeObserver(() => {
      window.scrollTo(0, place);
      if (isThere()) following.abort();
    });
    following.signal.addEventListener("abort", () => page.disconnect());
    for (const takeover of takeovers) {
      window.addEventListener(takeover, () => following.abort(), { signal: following.signal, passive: true });
    }
    page.observe(document.body);
    return () => following.abort();
  }, [router, key]);
  return <ScrollRestoration storageKey={placesKey} />;
}
