/*
 * Explains in four numbered steps how a trader gets from browsing to a trade, and ends with a link
 * to the marketplace.
 */
import { ArrowLink } from "./arrow-link";
import { LandingSection, SectionHead } from "./section";

/**
 * The position makes the number, so the order is the order in which a trader acts.
 */
const steps = [
  ["Browse verified providers", "Look around by market, style and record. It is free, and you need no account."],
  ["Review real performance", "Read the closed signals, the losing ones too. They tell you how somebody trades."],
  ["Receive trading ideas", "Follow whom you trust. Each idea comes with its entry, its stop and its targets."],
  ["Execute your own way", "Place the trade with your own broker, in your own size. Or leave it."],
];

/**
 * The zero in "STEP 0" is fixed text in front of `index + 1`: the first reads "STEP 01", and a
 * tenth would read "STEP 010". The section and its heading have different ids, because an id may
 * occur only once on a page.
 */
export const HowItWorks = () => (
  <LandingSection id="how-it-works" headingId="how-it-works-heading">
    <SectionHead
      id="how-it-works-heading"
      badge="For Traders"
      title="How It Works"
      text="Find trading ideas based on verified performance — then decide how to act on them."
    />
    <ol className="mt-10 grid gap-8 sm:grid-cols-2 lg:grid-cols-4 lg:gap-10">
      {steps.map(([title, text], index) => (
        <li key={title} className="border-t-2 border-foreground/80 pt-5">
          <p className="figure text-xs font-semibold text-primary">STEP 0{index + 1}</p>
          <h3 className="mt-3 text-base font-semibold">{title}</h3>
          <p className="mt-2 text-sm leading-relaxed text-pretty text-muted-foreground">{text}</p>
        </li>
      ))}
    </ol>
    <ArrowLink to="/marketplace" className="mt-10">
      Explore Signals
    </ArrowLink>
  </LandingSection>
);
