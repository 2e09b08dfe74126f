import type { Address } from "~/core/locale/addresses";
import { LocaleLink } from "~/core/locale/locale-link";
import { BrandLink } from "./brand-link";

/**
 * `title` is the heading, the name of the `nav` for screen readers and the React key at once, so
 * no two groups may share one.
 */
interface LinkGroup {
  title: string;
  /**
   * `to` is the key within the list, so an address can stand only once in a group.
   */
  links: { to: Address; label: string }[];
}

/**
 * The order here is the order on screen. Three groups fill the grid evenly: on large screens its
 * four tracks hold the brand and one group each, on medium ones the groups share a row below the
 * brand. On phones the first two stand side by side and the last takes a whole row. A fourth group
 * would wrap on large screens unless the tracks are changed too.
 */
const groups: LinkGroup[] = [
  {
    title: "Navigate",
    links: [
      { to: "/marketplace", label: "Marketplace" },
      { to: "/leaderboard", label: "Leaderboard" },
      { to: "/features", label: "Features" },
      { to: "/pricing", label: "Pricing" },
      { to: "/provider-pricing", label: "For Providers" },
      { to: "/download", label: "Download" },
    ],
  },
  {
    title: "Resources",
    links: [
      { to: "/how-vornacle-works", label: "How It Works" },
      { to: "/tools/", label: "Trading Calculators" },
      { to: "/blog", label: "Blog" },
      { to: "/glossary", label: "Glossary" },
      { to: "/about", label: "About" },
      { to: "/contact", label: "Contact" },
    ],
  },
  {
    title: "Legal",
    links: [
      { to: "/terms", label: "Terms" },
      { to: "/privacy", label: "Privacy" },
      { to: "/cookies", label: "Cookies" },
      { to: "/risk-disclosure", label: "Risk Disclosure" },
      { to: "/provider-code-of-conduct", label: "Code of Conduct" },
    ],
  },
];

/**
 * Where the pointer is coarse the links get twice the vertical padding, `py-3` instead of
 * `py-1.5`, to be easier to hit. On phones a list flows into columns of at least 8rem, so the last
 * group, which has the full width, can use it.
 */
export function PublicSiteFooter() {
  return (
    <footer className="border-t bg-card pb-(--mobile-nav-height)">
      <div className="mx-auto grid max-w-7xl grid-cols-2 gap-x-6 gap-y-8 px-4 py-10 sm:grid-cols-3 lg:grid-cols-[2fr_1fr_1fr_1fr] lg:px-6">
        <div className="col-span-full space-y-3 lg:col-span-1">
          <BrandLink className="w-fit" />
          <p className="max-w-xs text-xs leading-relaxed text-muted-foreground">
            Trading signals with entry, stop and targets, and a record you can check.
          </p>
        </div>
        {groups.map(({ title, links }) => (
          <nav key={title} aria-label={title} className="max-sm:last:col-span-full">
            <h2 className="text-xs font-semibold">{title}</h2>
            <ul className="mt-2 gap-x-6 max-sm:columns-[8rem]">
              {links.map(({ to, label }) => (
                <li key={to}>
                  <LocaleLink
                    to={to}
                    className="reach inline-block py-1.5 pointer-coarse:py-3 text-xs text-muted-foreground transition-colors hover:text-foreground"
                  >
                    {label}
                  </LocaleLink>
                </li>
              ))}
            </ul>
          </nav>
        ))}
      </div>
      <div className="border-t">
        <div className="mx-auto flex max-w-7xl flex-col gap-2 px-4 py-5 text-xs leading-relaxed text-muted-foreground md:flex-row md:justify-between md:gap-8 lg:px-6">
          <p className="shrink-0">
            {/* The page was built earlier, perhaps in another year. */}©{" "}
            <span suppressHydrationWarning>{new Date().getFullYear()}</span> Vornacle
          </p>
          <p>
            Signals are ideas of independent providers, not financial advice. You can lose the money you trade with.
          </p>
        </div>
      </div>
    </footer>
  );
}
