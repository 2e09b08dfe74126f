/*
 * Sets two kinds of traders side by side, each as a card with a sentence and a list of points. All
 * of it is fixed text.
 */
import { Check } from "lucide-react";
import { Card } from "~/ui/card";
import { LandingSection, SectionHead } from "./section";

/**
 * Titles are keys among the cards, and points are keys within their own list, so neither may
 * repeat there.
 */
const types = [
  {
    title: "Beginner Traders",
    text: "Losing trades are normal. Here you can see how others live with them before you risk much of your own.",
    points: [
      "Follow verified providers",
      "Learn how real trades are structured",
      "Understand risk before placing trades",
      "Use signals as guidance, not blind execution",
    ],
  },
  {
    title: "Professional Traders",
    text: "You have a method of your own. Hold other people's ideas against it, and take what stands.",
    points: [
      "Discover new trade ideas",
      "Adapt signals to your own risk model",
      "Combine multiple viewpoints",
      "Maintain full control of execution",
    ],
  },
];

/**
 * The top padding is removed twice because LandingSection sets it twice, once for all widths and
 * again for large screens. With the first alone, the larger padding could return on large screens.
 * The bottom padding stays.
 */
export const TraderTypes = () => (
  <LandingSection headingId="types-heading" className="pt-0 lg:pt-0">
    <SectionHead id="types-heading" badge="For Every Trader" title="Built for All Types of Traders" />
    <div className="mt-10 grid gap-4 md:grid-cols-2">
      {types.map(({ title, text, points }) => (
        <Card key={title} className="p-6 sm:p-8">
          <h3 className="text-xl font-bold tracking-tight">{title}</h3>
          <p className="mt-3 max-w-md text-sm leading-relaxed text-pretty text-muted-foreground">{text}</p>
          <ul className="mt-6 flex flex-col gap-3 text-sm">
            {points.map((point) => (
              <li key={point} className="flex gap-2.5">
                <Check aria-hidden className="mt-0.5 size-4 shrink-0 text-buy" />
                {point}
              </li>
            ))}
          </ul>
        </Card>
      ))}
    </div>
  </LandingSection>
);
