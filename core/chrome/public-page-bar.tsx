import { ArrowLeft } from "lucide-react";
import type { ReactNode } from "react";
import type { Address } from "~/core/locale/addresses";
import { LocaleLink } from "~/core/locale/locale-link";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { BrandLink } from "./brand-link";

interface PublicPageBarProps {
  /** Names it to screen readers. */
  label: string;
  back: [to: Address, name: string];
  /** The name of the page, or what else tells people where they are. */
  children: ReactNode;
  /** The width of the page below it. */
  className?: string;
}

/** The bar of a public page that stands by itself, without the site's header. */
export const PublicPageBar = ({ label, back: [to, name], children, className }: PublicPageBarProps) => (
  <header className="sticky top-0 z-30 border-b bg-card/95 pt-(--top-inset) backdrop-blur-sm">
    <nav aria-label={label} className={cn("mx-auto flex h-12 items-center gap-2 px-2 sm:px-4", className)}>
      <Button asChild variant="ghost" size="icon">
        <LocaleLink to={to} aria-label={name}>
          <ArrowLeft aria-hidden />
        </LocaleLink>
      </Button>
      {children}
      <BrandLink className="mr-1 ml-auto sm:mr-0" />
    </nav>
  </header>
);
