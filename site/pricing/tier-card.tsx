/*
 * Draws one plan as a card, from its name and price down to the button that leads to sign-in, with
 * everything specific to the plan taken from the `Tier` it is given.
 */
import { ButtonLink } from "~/site/content/button-link";
import { Points } from "~/site/content/text-blocks";
import { Badge } from "~/ui/badge";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { dailyPrice, type Tier } from "./tiers";

/**
 * A price of 0 switches three things: "forever" replaces "/mo", the daily price is empty, and the
 * button gets no `wanted` address. For Pro that address is `/subscription?tab=payment&plan=Pro`;
 * the name goes in as it is, so it has to stay a plain word. The minimum height keeps the empty
 * line's space, and `mt-auto` pushes the button to the bottom of cards with fewer features.
 */
export const TierCard = ({ tier }: { tier: Tier }) => (
  <Card className={cn("flex h-full flex-col p-5 text-sm", tier.isPopular && "border-primary")}>
    <div className="flex min-h-6 flex-wrap items-center justify-between gap-2">
      <h3 className="text-lg font-bold text-foreground">{tier.name}</h3>
      {tier.badge && <Badge variant={tier.isPopular ? "default" : "outline"}>{tier.badge}</Badge>}
    </div>
    <p className="text-xs text-muted-foreground">{tier.eyebrow}</p>
    <p className="mt-4 flex items-baseline gap-1">
      <span className="figure text-3xl font-bold text-foreground">${tier.dollars}</span>
      <span className="text-muted-foreground">{tier.dollars > 0 ? "/mo" : "forever"}</span>
    </p>
    <p className="mt-1 min-h-4 text-xs text-muted-foreground">{dailyPrice(tier.dollars)}</p>
    <p className="mt-3 leading-relaxed text-pretty text-foreground">{tier.tagline}</p>
    <Points mark="✓" items={tier.features} className="mt-4 leading-snug text-muted-foreground" />
    <div className="mt-auto pt-5">
      {tier.gap && <p className="mb-3 text-xs leading-relaxed text-muted-foreground italic">{tier.gap}</p>}
      <ButtonLink
        to="/auth/"
        wanted={tier.dollars > 0 ? `/subscription?tab=payment&plan=${tier.name}` : undefined}
        isMain={tier.isPopular}
        className="w-full px-2"
      >
        {tier.action}
      </ButtonLink>
      {/* Always two lines high, so that the buttons of all cards are at the same height. */}
      <p className="mt-2 text-center text-xs leading-relaxed text-balance text-muted-foreground xl:min-h-15">
        {tier.terms}
      </p>
    </div>
  </Card>
);
