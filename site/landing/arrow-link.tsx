import { ArrowRight } from "lucide-react";
import type { Address } from "~/core/locale/addresses";
import { LocaleLink } from "~/core/locale/locale-link";
import { cn } from "~/ui/cn";

/** A link at the end of a section of the landing page. */
export const ArrowLink = ({ to, className, children }: { to: Address; className?: string; children: string }) => (
  <LocaleLink
    to={to}
    className={cn("reach inline-flex items-center gap-1.5 text-sm font-medium brand-link", className)}
  >
    {children}
    <ArrowRight aria-hidden className="size-4" />
  </LocaleLink>
);
