/*
 * Draws the bottom tab bar and answers its taps. The cleaned path decides whether there is a bar
 * and which tab is active, and the visitor decides which tabs it has. A tap is remembered in
 * `pending`, which overrules the path until the path changes.
 */
import { type MouseEvent, useState } from "react";
import { Link, useLocation, useNavigate } from "react-router";
import { cleanPath } from "~/core/locale/routing";
import { useVisitor } from "~/core/session/use-visitor";
import { cn } from "~/ui/cn";
import { hasBottomNav, isTabOf, type Tab, userTabs, visitorTabs } from "./bottom-nav-tabs";

/**
 * Such clicks open a new tab or window or a menu, so `tap` leaves them to the browser.
 */
const opensElsewhere = (event: MouseEvent) =>
  event.button !== 0 || event.metaKey || event.ctrlKey || event.shiftKey || event.altKey;

/** The tab bar of narrow screens. It stands outside every session provider, so it uses `useVisitor`. */
export function MobileBottomNav() {
  const { pathname } = useLocation();
  const navigate = useNavigate();
  const visitor = useVisitor();
  // The tab tapped last is shown as active before its page has arrived. Any move to another path ends that.
  const [pending, setPending] = useState("");
  const [place, setPlace] = useState(pathname);
  // Set while rendering and not in an effect, so React renders again before anything outdated is
  // painted.
  if (place !== pathname) {
    setPlace(pathname);
    setPending("");
  }

  const path = cleanPath(pathname);
  if (!hasBottomNav(path)) return null;
  // `undefined` is an unknown visitor: the bar keeps its place but stays empty.
  const tabs = visitor === undefined ? [] : visitor ? userTabs : visitorTabs;

  const tap = (event: MouseEvent, tab: Tab) => {
    if (opensElsewhere(event)) return;
    if (path === tab.path) {
      event.preventDefault();
      window.scrollTo({ top: 0, behavior: "smooth" });
      return;
    }
    setPending(tab.path);
    // From "/dashboard/stats", a tap on Dashboard goes to "/dashboard" by `navigate`;
    // `preventDefault` keeps the link from navigating too. Tabs of other sections are left to the
    // link.
    if (isTabOf(tab, path)) {
      event.preventDefault();
      void navigate(tab.path);
    }
  };

  return (
    <nav
      aria-label="Primary"
      data-vornacle-mobile-nav
      className="fixed inset-x-0 bottom-0 z-40 flex h-(--mobile-nav-height) border-t bg-background pb-[env(safe-area-inset-bottom)] md:hidden"
    >
      {tabs.map((tab) => {
        const { label, path: target, icon: Icon } = tab;
        const active = pending ? target === pending : isTabOf(tab, path);
        return (
          <Link
            key={target}
            to={target}
            onClick={(event) => tap(event, tab)}
            aria-current={active ? "page" : undefined}
            className={cn(
              "flex min-h-14 min-w-0 flex-1 flex-col items-center justify-center gap-1 text-10 font-medium text-muted-foreground -outline-offset-2 transition-colors max-[22rem]:tracking-tighter",
              active && "text-primary",
            )}
          >
            <Icon aria-hidden className="size-5" strokeWidth={active ? 2.25 : 1.75} />
            {label}
          </Link>
        );
      })}
    </nav>
  );
}
