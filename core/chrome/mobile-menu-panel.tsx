/*
 * Lays the navigation of narrow screens over the page, from the lower edge of the header to the
 * bottom of the window. The links passed in come first, then the tools link, then buttons that
 * depend on the visitor, then the app and the help pages. It keeps no open state of its own:
 * `MobileMenuToggle` mounts it in a portal, focuses it through `ref`, and unmounts it once
 * `onChosen` reports a press on a link.
 */
import { CircleHelp, Download } from "lucide-react";
import type { Ref } from "react";
import { LocaleLink } from "~/core/locale/locale-link";
import { useLocalePathname } from "~/core/locale/navigation";
import { useVisitor } from "~/core/session/use-visitor";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import type { HeaderNavItem } from "./header-nav-links";

interface MobileMenuPanelProps {
  /**
   * Has to reach the `nav` itself. The toggle focuses it on opening and closes the menu when the
   * focus lands outside both this element and the toggle's button.
   */
  ref: Ref<HTMLElement>;
  navItems: HeaderNavItem[];
  /**
   * Runs on a click on any link in here, even the one to the page already shown.
   */
  onChosen: () => void;
}

/**
 * Added to the list here because the wide header has a dropdown in its place. The `id` is the
 * React key, so no entry of `navItems` may use "tools" too.
 */
const toolsItem: HeaderNavItem = { id: "tools", href: "/tools", label: "Trading Tools" };

export function MobileMenuPanel({ ref, navItems, onChosen }: MobileMenuPanelProps) {
  // Compared whole with each `href`: `/tools` marks the tools link as the current page, a path
  // below it doesn't.
  const path = useLocalePathname();
  const visitor = useVisitor();
  return (
    <nav
      ref={ref}
      aria-label="Mobile navigation"
      tabIndex={-1}
      className="fixed inset-x-0 top-[calc(3.5rem+var(--top-inset))] bottom-0 z-50 flex flex-col gap-1 overflow-y-auto overscroll-contain bg-background p-4 pb-[calc(1rem+env(safe-area-inset-bottom))] outline-hidden md:hidden"
    >
      {[...navItems, toolsItem].map(({ id, href, label }) => (
        <LocaleLink
          key={id}
          to={href}
          onClick={onChosen}
          aria-current={href === path ? "page" : undefined}
          className={cn(
            "rounded-sm px-3 py-3 text-base font-medium text-foreground transition-colors hover:bg-secondary",
            href === path && "brand-tint",
          )}
        >
          {label}
        </LocaleLink>
      ))}
      <hr className="my-3" />
      <div className="flex gap-2">
        {visitor ? (
          <Button asChild size="xl" className="flex-1">
            <LocaleLink to="/dashboard" onClick={onChosen}>
              Open Dashboard
            </LocaleLink>
          </Button>
        ) : (
          <>
            <Button asChild size="xl" variant="outline" className="flex-1">
              <LocaleLink to="/auth" onClick={onChosen}>
                Login
              </LocaleLink>
            </Button>
            <Button asChild size="xl" className="flex-1">
              <LocaleLink to="/get-started" onClick={onChosen}>
                Get Started
              </LocaleLink>
            </Button>
          </>
        )}
      </div>
      <div className="mt-1 flex gap-2">
        <Button asChild size="xl" variant="ghost" className="flex-1">
          <LocaleLink to="/download" onClick={onChosen}>
            <Download aria-hidden />
            Download App
          </LocaleLink>
        </Button>
        <Button asChild size="xl" variant="ghost" className="flex-1">
          <LocaleLink to="/help" onClick={onChosen}>
            <CircleHelp aria-hidden />
            Help Center
          </LocaleLink>
        </Button>
      </div>
    </nav>
  );
}
