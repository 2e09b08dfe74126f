/*
 * Draws a card with a title, a line of text and a link to the plans. It knows nothing of the
 * user's tier, so the caller decides whether it appears and words it to fit.
 */
import { Crown } from "lucide-react";
import { LocaleLink } from "~/core/locale/locale-link";
import { buttonVariants } from "~/ui/button";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";

interface UpgradeOfferProps {
  title: string;
  text: string;
  /**
   * The link's label; its target is fixed.
   */
  action: string;
  /**
   * Merged with the card's own classes, for instance to add a margin.
   */
  className?: string;
}

/** What a higher membership would add here. */
export const UpgradeOffer = ({ title, text, action, className }: UpgradeOfferProps) => (
  <Card className={cn("flex flex-wrap items-center gap-x-4 gap-y-3 border-dashed p-4", className)}>
    <Crown aria-hidden className="size-5 shrink-0 text-primary" />
    <div className="min-w-52 flex-1">
      <h2 className="text-sm font-semibold text-foreground">{title}</h2>
      <p className="mt-0.5 text-xs text-muted-foreground">{text}</p>
    </div>
    <LocaleLink to="/pricing" className={buttonVariants({ variant: "outline", size: "lg" })}>
      {action}
    </LocaleLink>
  </Card>
);
