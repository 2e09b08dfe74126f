/*
 * Addresses signal providers on the landing page: a heading on one side, and on the other four
 * arguments, two links to apply or to see the earnings, and a note on costs.
 */
import { ButtonLink } from "~/site/content/button-link";
import { ButtonRow } from "~/ui/button-row";
import { LandingSection, Points, SectionHead } from "./section";

/**
 * Pairs of a title and its text. Without the annotation TypeScript would infer `string[][]` and no
 * longer check that each entry has exactly two parts.
 */
const points: [string, string][] = [
  ["Build reputation through verified results", "Your closed signals make your record. Nobody has to take your word."],
  ["Earn subscribers based on trust", "People subscribe after they have seen your losses, too. Those people stay."],
  ["Progress through performance-based tiers", "Your results decide your tier, not what you pay."],
  ["Retain ownership of your audience", "You talk to your followers yourself: in your channel and in chats."],
];

/**
 * The promise of 100% for the first 90 days is also made in an answer in `faq-items.ts`, so change
 * both together.
 */
export const ForProviders = () => (
  <LandingSection headingId="providers-heading" isBand className="grid gap-10 lg:grid-cols-[2fr_3fr] lg:gap-16">
    <SectionHead
      id="providers-heading"
      badge="For Signal Providers"
      title="Providers Earn Through Transparency"
      text="Publish your trades with their levels, and let the record speak for you."
    />
    <div>
      <Points points={points} />
      <ButtonRow className="mt-10">
        <ButtonLink to="/become-a-provider">Apply as a Provider</ButtonLink>
        <ButtonLink to="/provider-pricing">View Earnings & Tiers</ButtonLink>
      </ButtonRow>
      <p className="mt-4 text-sm text-muted-foreground">No application fees. Keep 100% during your first 90 days.</p>
    </div>
  </LandingSection>
);
