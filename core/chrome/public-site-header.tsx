/*
 * Draws the bar fixed to the top of the public pages. One markup serves both widths, and the
 * classes for `md` choose between them: narrow screens get the page title and the menu button,
 * wide ones the brand, the links and the tools dropdown.
 */
import { BackButton } from "./back-button";
import { BrandLink } from "./brand-link";
import { HeaderAuthSection } from "./header-auth-section";
import { type HeaderNavItem, HeaderNavLinks } from "./header-nav-links";
import { MobileMenuToggle } from "./mobile-menu-toggle";
import { MobilePageTitle } from "./mobile-page-title";
import { ThemeToggle } from "./theme-toggle";
import { ToolsDropdown } from "./tools-dropdown";

/**
 * Goes to the wide links and to the narrow menu, so both offer the same pages in the same order.
 * Tools are left out because each of the two adds them in its own way.
 */
const navItems: HeaderNavItem[] = [
  { id: "marketplace", href: "/marketplace", label: "Marketplace" },
  { id: "leaderboard", href: "/leaderboard", label: "Leaderboard" },
  { id: "features", href: "/features", label: "Features" },
  { id: "pricing", href: "/pricing", label: "Pricing" },
];

/**
 * A fixed bar takes no room in the page's flow. `MobileMenuPanel` starts at 3.5rem plus
 * `--top-inset`, which is the `h-14` used here, so the two heights have to change together.
 */
export function PublicSiteHeader() {
  return (
    <header className="fixed inset-x-0 top-0 z-40 border-b bg-card/85 pt-(--top-inset) backdrop-blur-md">
      <div className="mx-auto flex h-14 max-w-7xl items-center gap-1 px-3 md:px-4 lg:px-6">
        <BackButton otherwise="/" />
        <MobilePageTitle />
        <BrandLink className="mr-2 hidden md:flex lg:mr-4" />
        <nav aria-label="Primary" className="hidden items-center md:flex">
          <HeaderNavLinks items={navItems} />
          <ToolsDropdown />
        </nav>
        <div className="ml-auto flex shrink-0 items-center gap-1 md:gap-1.5">
          <ThemeToggle />
          <HeaderAuthSection />
          <MobileMenuToggle navItems={navItems} />
        </div>
      </div>
    </header>
  );
}
