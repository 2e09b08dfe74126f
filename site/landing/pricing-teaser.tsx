/*
 * Presents three plans side by side, with links for starting and for the full comparison. The paid
 * prices come from the generated price table, so a change there reaches these cards without an
 * edit here.
 */
import { planPrices } from "~/core/backend/plan-prices.gen";
import { ButtonLink } from "~/site/content/button-link";
import { Badge } from "~/ui/badge";
import { ButtonRow } from "~/ui/button-row";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { LandingSection, SectionHead } from "./section";

/**
 * In the price texts the first dollar sign is printed and the second opens the placeholder: a
 * price of 19 would read $19. Only one plan has a tag, and TypeScript infers it as optional for
 * the others, so the list can be unpacked in one way for all.
 */
const plans = [
  {
    name: "Free",
    price: "$0",
    period: "Forever",
    text: "Browse every provider, see their full history, follow unlimited.",
  },
  {
    name: "Trader",
    price: `$${planPrices.trader.usd}`,
    period: "per month",
    text: "Priority alerts near entry. Active-signal feed.",
  },
  {
    name: "Pro",
    price: `$${planPrices.pro.usd}`,
    period: "per month",
    text: "Full actionable feed + position sizing + risk controls.",
    tag: "Most Popular",
  },
];

/**
 * The tag does two things: it is shown as a badge and gives the card a coloured border. Each list
 * item is a flex box, which stretches its card to the height of the tallest in the row.
 */
export const PricingTeaser = () => (
  <LandingSection headingId="pricing-teaser-heading" isBand>
    <SectionHead
      id="pricing-teaser-heading"
      badge="Pricing"
      title="Free to browse. Pay only when you're acting on signals."
      text="Look around for as long as you like. A plan is for the day on which you want more than to watch."
    />
    <ul className="mt-10 grid gap-4 md:grid-cols-3">
      {plans.map(({ name, price, period, text, tag }) => (
        <li key={name} className="flex">
          <Card className={cn("w-full bg-background p-6", tag && "border-primary")}>
            <p className="flex items-center justify-between gap-2 text-sm font-semibold">
              {name}
              {tag && <Badge variant="warning">{tag}</Badge>}
            </p>
            <p className="mt-4 flex items-baseline gap-2">
              <span className="figure text-4xl font-bold">{price}</span>
              <span className="text-sm text-muted-foreground">{period}</span>
            </p>
            <p className="mt-4 text-sm leading-relaxed text-pretty text-muted-foreground">{text}</p>
          </Card>
        </li>
      ))}
    </ul>
    <ButtonRow className="mt-8">
      <ButtonLink to="/auth" isMain>
        Start free
      </ButtonLink>
      <ButtonLink to="/pricing">See full plan comparison →</ButtonLink>
    </ButtonRow>
  </LandingSection>
);
