/*
 * Renders the header's row of links and marks the one for the current page, both for the eye and
 * through `aria-current`.
 */
import type { Address } from "~/core/locale/addresses";
import { LocaleLink } from "~/core/locale/locale-link";
import { useLocalePathname } from "~/core/locale/navigation";
import { cn } from "~/ui/cn";

export interface HeaderNavItem {
  id: string;
  href: Address;
  label: string;
}

/** How an entry of the header's row looks; the current one is underlined in the brand's colour. */
export const headerItem = (current: boolean): string =>
  cn(
    "relative flex h-14 items-center px-2 text-sm font-medium text-muted-foreground -outline-offset-2 transition-colors hover:text-foreground lg:px-3",
    current &&
      "text-foreground after:absolute after:inset-x-2 lg:after:inset-x-3 after:bottom-0 after:h-0.5 after:rounded-full after:bg-primary",
  );

export function HeaderNavLinks({ items }: { items: HeaderNavItem[] }) {
  // The comparison is exact, unlike that of the bottom tabs: on "/marketplace/x" the entry for
  // "/marketplace" isn't marked. `href` must therefore be written just as the hook returns the
  // path.
  const path = useLocalePathname();
  return items.map(({ id, href, label }) => (
    <LocaleLink
      key={id}
      to={href}
      aria-current={href === path ? "page" : undefined}
      className={headerItem(href === path)}
    >
      {label}
    </LocaleLink>
  ));
}
