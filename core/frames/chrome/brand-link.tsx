/*
 * Renders the home link as one fixed piece, to which callers can only add classes.
 */
import { LocaleLink } from "~/core/locale/locale-link";
import { cn } from "~/ui/cn";

/** The mark and the two-tone name, leading home. */
export function BrandLink({ className }: { className?: string }) {
  // The label names the whole link, so the image's `alt` stays empty and the split name isn't read
  // out in pieces.
  return (
    <LocaleLink to="/" aria-label="Vornacle home" className={cn("flex shrink-0 items-center gap-2", className)}>
      <img src="/vornacle-mark.png" alt="" width={24} height={24} fetchPriority="high" className="size-6" />
      <span className="text-base font-bold tracking-tight text-foreground">
        Vor<span className="text-primary">nacle</span>
      </span>
    </LocaleLink>
  );
}
