/*
 * Links the logo to the landing page; the link's `aria-label` names it as a whole, so the
 * picture's `alt` stays empty.
 */
import { LocaleLink } from "~/core/locale/locale-link";
import { cn } from "~/ui/cn";
import { Wordmark } from "~/ui/wordmark";

/** The mark and the two-tone name, leading home. */
export function BrandLink({ className }: { className?: string }) {
  return (
    <LocaleLink to="/" aria-label="Vornacle home" className={cn("reach flex shrink-0 items-center gap-2", className)}>
      <img src="/vornacle-mark.png" alt="" width={24} height={24} fetchPriority="high" className="size-6" />
      <Wordmark />
    </LocaleLink>
  );
}
