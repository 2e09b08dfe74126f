/*
 * Ends in two cards, one for people who look for ideas and one for those who publish them, each
 * with a link of its own.
 */
import type { Address } from "~/core/locale/addresses";
import { LocaleLink } from "~/core/locale/locale-link";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";

interface Side {
  title: string;
  text: string;
  action: string;
  to: Address;
  /**
   * Left out, it gives the outlined button, so that one of the two actions stands out.
   */
  isMain?: boolean;
}

const sides: Side[] = [
  {
    title: "You want ideas to trade",
    text: "Follow as many providers as you like in forex, crypto, stocks, commodities and indices, and keep a journal of what you made of their signals.",
    action: "Create free account",
    to: "/auth?mode=register",
    isMain: true,
  },
  {
    title: "You have ideas to share",
    text: "Publish your trades with their levels, let the record speak for you, and earn from the people who subscribe.",
    action: "See what providers get",
    to: "/provider-pricing",
  },
];

export function TwoSides() {
  // The section has a label because no heading covers both cards. The automatic margin moves each
  // button to the foot of its card, so the two line up although the texts differ in length.
  return (
    <section aria-label="Get started" className="mx-auto w-full max-w-7xl px-4 py-16 lg:px-6 lg:py-24">
      <div className="grid gap-4 md:grid-cols-2">
        {sides.map(({ title, text, action, to, isMain }) => (
          <Card key={title} className="flex flex-col items-start p-6 sm:p-8">
            <h2 className="text-xl font-bold tracking-tight">{title}</h2>
            <p className="mt-3 mb-7 max-w-md text-sm leading-relaxed text-pretty text-muted-foreground">{text}</p>
            <Button asChild size="xl" variant={isMain ? "default" : "outline"} className="mt-auto">
              <LocaleLink to={to}>{action}</LocaleLink>
            </Button>
          </Card>
        ))}
      </div>
    </section>
  );
}
