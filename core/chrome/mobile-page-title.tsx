import { useLocation } from "react-router";
import { BrandLink } from "./brand-link";
import { pageTitle } from "./page-title";

/** What the header of a narrow screen says: the page's title, or the brand on pages without one. */
export function MobilePageTitle() {
  const title = pageTitle(useLocation().pathname);
  // The narrowest phones have room for the mark alone.
  if (!title) return <BrandLink className="md:hidden max-[22rem]:[&>span]:hidden" />;
  return (
    <h1 className="not-first:-ml-2 min-w-0 truncate text-sm font-semibold tracking-tight text-foreground max-[22rem]:text-xs md:hidden">
      {title}
    </h1>
  );
}
