/*
 * Sets the case for openness beside an example signal. The texts are fixed here, while the example
 * comes from its own module.
 */
import { Check } from "lucide-react";
import { ExampleSignal } from "./example-signal";
import { LandingSection, Points, SectionHead } from "./section";

/**
 * The type is written out because TypeScript would otherwise infer arrays of any length, which
 * Points doesn't accept as pairs.
 */
const points: [string, string][] = [
  ["Live performance data", "Every signal is followed against live prices until it ends."],
  ["Full trade history", "Closed signals stay on the provider's page, with their dates and results."],
  ["Drawdowns in the open", "The profit chart on a provider's page shows the losing streaks, too."],
  ["Poor performance isn't hidden", "A bad month lowers the figures that everybody sees."],
];

const chips = ["No fake screenshots", "No hidden losses", "No mystery strategies", "Honest accountability"];

/**
 * The class names reach the inner box of LandingSection and make it the grid, so its two children
 * become the columns. A third child would begin a new row. On smaller screens the example follows
 * below the text.
 */
export const Transparency = () => (
  <LandingSection
    headingId="transparency-heading"
    isBand
    className="grid items-center gap-12 lg:grid-cols-[1fr_minmax(0,30rem)] lg:gap-20"
  >
    <div>
      <SectionHead
        id="transparency-heading"
        badge="Transparency First"
        title="We don't trade for you. We help you trade better."
        text="A free account shows you every signal of a provider that went live. None disappears because it went wrong, so you can judge before you follow."
      />
      <Points points={points} className="mt-10" />
      <ul className="mt-10 flex flex-wrap gap-2">
        {chips.map((chip) => (
          <li key={chip} className="flex items-center gap-1.5 rounded-full border px-3 py-1.5 text-xs font-medium">
            <Check aria-hidden className="size-3.5 text-buy" />
            {chip}
          </li>
        ))}
      </ul>
    </div>
    <ExampleSignal />
  </LandingSection>
);
