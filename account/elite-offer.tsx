/*
 * Draws a centred card with a title, a text and a link to the pricing page, for places that a
 * membership would open.
 */
import { Crown } from "lucide-react";
import { LocaleLink } from "~/core/locale/locale-link";
import { buttonVariants } from "~/ui/button";
import { Card } from "~/ui/card";

/**
 * The heading level is up to the caller because the card can stand inside a page that already has
 * its h1. Left out, it is "h2".
 */
interface EliteOfferProps {
  title: string;
  text: string;
  /** "h1" where the offer is the whole page. */
  heading?: "h1" | "h2";
}

/** Shown in place of something that only an Elite membership opens. */
export const EliteOffer = ({ title, text, heading: Heading = "h2" }: EliteOfferProps) => (
  <Card className="mx-auto flex w-full max-w-md flex-col items-center p-6 text-center">
    <span aria-hidden className="flex size-10 items-center justify-center rounded-full brand-tint">
      <Crown className="size-4.5" />
    </span>
    <Heading className="mt-4 text-sm font-semibold text-foreground">{title}</Heading>
    <p className="mt-1 text-xs leading-relaxed text-balance text-muted-foreground">{text}</p>
    <LocaleLink to="/pricing" className={buttonVariants({ size: "lg", className: "mt-5 w-full max-sm:h-11" })}>
      Upgrade to Elite
    </LocaleLink>
  </Card>
);
