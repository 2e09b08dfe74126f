/*
 * Puts together the brand page from top to bottom: introduction, logos, colours, typefaces, voice,
 * usage rules and the press contact with the full kit. The voice and usage texts come from the two
 * lists here, while `LogoFiles`, `Palette` and `Typefaces` bring their own data. `siteOrigin` must
 * be an absolute URL, since `new URL` throws on anything else and the page would then fail to
 * render. Without a `pressEmail`, the contact link reads "us".
 */
import { Check, Download, X } from "lucide-react";
import { mailTo } from "~/core/mail-to";
import { pressEmail, siteOrigin } from "~/core/settings";
import { ContentHero, ContentPage, ContentSection } from "~/site/content/content-page";
import { buttonVariants } from "~/ui/button";
import { Card } from "~/ui/card";
import { LogoFiles } from "./logo-files";
import { Palette } from "./palette";
import { Typefaces } from "./typefaces";

/**
 * Each entry becomes one column, side by side from medium width and stacked below that. Titles
 * serve as React keys, and so do the points within their own list, so a text may not occur twice
 * in the same list.
 */
const voice = [
  {
    title: "We sound like",
    points: [
      "Direct and specific: we name the number.",
      "Data first: what we claim can be looked up.",
      "Calm: no hype, and no hurry.",
      "Plain language, in short sentences.",
    ],
  },
  {
    title: "We don't sound like",
    points: [
      "Anyone who promises guaranteed profit or sells secrets.",
      "Anyone who hides drawdowns or picks only the winners.",
      "A countdown that makes people hurry.",
      "A teacher who talks down to beginners or to experts.",
    ],
  },
];

/**
 * The order matters for the layout. From medium width the grid fills three rows down before it
 * starts the second column, so the first three entries, all allowed, stand on the left and the
 * three forbidden ones on the right. A fourth allowed rule would slide into the right column and
 * push a seventh item into a third column, so change `md:grid-rows-3` along with the list.
 */
const rules: [isAllowed: boolean, rule: string][] = [
  [true, "Keep clear space of at least the height of the first letter on all sides."],
  [true, "Use the primary logo on light backgrounds and the dark variant on dark ones."],
  [true, "Use the square app icon for favicons, avatars and social profile pictures."],
  [false, "Recolor the logo."],
  [false, "Stretch, skew or rotate it. Scale it proportionally only."],
  [false, "Place it on busy photographs without a solid backdrop."],
];

/** Everything that press and partners need to show the brand as it is. */
export const BrandPage = () => (
  <ContentPage>
    <ContentHero
      label="Brand & Press"
      title={<span id="brand-hero-heading">Vornacle Brand Kit</span>}
      lead="Logo variants, colors, typography, voice and usage rules for press, partners and integrators."
    />
    <ContentSection title="About the Brand" headingId="brand-about-heading" className={ruled}>
      <div className="flex max-w-2xl flex-col gap-3 text-base leading-relaxed">
        <p>
          Vornacle is a global trading-signal marketplace. It connects verified providers with traders across crypto,
          forex, stocks, commodities and indices. It is a financial-technology platform, not a broker.
        </p>
        <p>
          Providers publish trade ideas with entry, stop loss, take profit and their rationale, and every outcome is
          tracked.
        </p>
        <p>Vornacle never executes trades for its users. Each trader decides.</p>
        <p>
          The official website is{" "}
          <a href={siteOrigin} className="brand-link font-medium">
            {new URL(siteOrigin).host}
          </a>
          . Any other domain is not affiliated with Vornacle.
        </p>
      </div>
    </ContentSection>
    <ContentSection
      label="Logo"
      title="Logo variants"
      headingId="brand-logo-heading"
      lead="All files are PNGs, mark and wordmark with a transparent background. Download each one here, or the full kit below."
      className={ruled}
    >
      <LogoFiles />
    </ContentSection>
    <ContentSection
      label="Palette"
      title="Color palette"
      headingId="brand-colors-heading"
      lead="Click any color to copy its hex value."
      className={ruled}
    >
      <Palette />
    </ContentSection>
    <ContentSection
      label="Typography"
      title="Typography"
      headingId="brand-typography-heading"
      lead="Two typefaces do all the work."
      className={ruled}
    >
      <Typefaces />
    </ContentSection>
    <ContentSection
      label="Voice"
      title="How we sound"
      headingId="brand-voice-heading"
      lead="Direct, honest, and with the data first."
      className={ruled}
    >
      <div className="grid gap-8 md:grid-cols-2">
        {voice.map(({ title, points }) => (
          <div key={title}>
            <h3 className="font-semibold text-foreground">{title}</h3>
            <ul className="mt-3 flex list-disc flex-col gap-2 pl-4 marker:text-muted-foreground">
              {points.map((point) => (
                <li key={point}>{point}</li>
              ))}
            </ul>
          </div>
        ))}
      </div>
    </ContentSection>
    <ContentSection
      label="Usage"
      title="Usage guidelines"
      headingId="brand-guidelines-heading"
      lead="A few rules to keep the brand consistent wherever it appears."
      className={ruled}
    >
      <ul className="grid gap-3 md:grid-flow-col md:grid-cols-2 md:grid-rows-3">
        {rules.map(([isAllowed, rule]) => (
          <li key={rule} className="flex gap-3">
            <UsageTag isAllowed={isAllowed} />
            {rule}
          </li>
        ))}
      </ul>
    </ContentSection>
    <ContentSection title="Press & media inquiries" headingId="brand-press-heading" className={ruled}>
      <Card className="flex flex-col items-start gap-5 p-6 sm:flex-row sm:items-center sm:justify-between">
        <p className="max-w-md">
          Write to{" "}
          <a href={mailTo(pressEmail)} className="reach brand-link font-medium">
            {pressEmail || "us"}
          </a>
          . We answer within one business day.
        </p>
        <a
          href="/vornacle-brand-kit.zip"
          download="vornacle-brand-kit.zip"
          className={buttonVariants({ size: "xl", className: "h-11 shrink-0" })}
        >
          <Download aria-hidden />
          Download brand kit
        </a>
      </Card>
    </ContentSection>
  </ContentPage>
);

/**
 * Draws the line above each section after the hero and sets the text size for what lies inside it.
 * It may stand below `BrandPage` because it is read only when the page renders, by which time the
 * whole module has run. Code that used it while the module loads would throw.
 */
const ruled = "border-t pt-12 text-sm leading-relaxed";

/**
 * The mark in front of a usage rule. Its fixed width and `shrink-0` make all rule texts begin at
 * the same edge, although "Don't" is longer than "Do" and long rules wrap.
 */
const UsageTag = ({ isAllowed }: { isAllowed: boolean }) => {
  // The capital letter is needed: JSX takes a lower-case tag for an HTML element, not for a
  // component held in a variable.
  const Icon = isAllowed ? Check : X;
  // The icon is hidden from screen readers because the word beside it already says the same, so
  // the meaning never hangs on colour or shape alone.
  return (
    <span
      className={`flex h-5.5 w-16 shrink-0 items-center gap-1 font-semibold ${isAllowed ? "text-buy" : "text-sell"}`}
    >
      <Icon aria-hidden className="size-4" />
      {isAllowed ? "Do" : "Don't"}
    </span>
  );
};
