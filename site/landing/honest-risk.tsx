/*
 * Tells visitors plainly about the risks of trading: an introduction with a link to the risk
 * disclosure on one side, four facts on the other. The facts come from a constant list and are
 * drawn as a definition list, title as term and text as explanation.
 */
import { ArrowRight } from "lucide-react";
import { LocaleLink } from "~/core/locale/locale-link";

/**
 * Titles are used as React keys and have to differ. Four entries fill the two columns evenly, and
 * a fifth would stand alone in its row.
 */
const facts = [
  {
    title: "Losing trades are normal",
    text: "Every provider here has them. Look for how large they are, not for a record without any.",
  },
  {
    title: "A good past promises nothing",
    text: "Markets change. Results so far tell you how somebody works, not what the next trade will do.",
  },
  {
    title: "The decision stays yours",
    text: "Providers are independent and don't know your situation. Nothing on Vornacle is financial advice.",
  },
  {
    title: "Only trade what you can lose",
    text: "Leverage can cost you more, and faster, than you expect. Keep the risk of one trade small.",
  },
];

/**
 * The section takes its accessible name from the `h2` through the id `honest-risk`, so rename both
 * together. The link repeats the classes and the icon of `ArrowLink`, and a change of style there
 * doesn't reach it.
 */
export function HonestRisk() {
  return (
    <section aria-labelledby="honest-risk" className="border-y bg-card">
      <div className="mx-auto grid max-w-7xl gap-10 px-4 py-16 lg:grid-cols-[2fr_3fr] lg:gap-16 lg:px-6 lg:py-24">
        <div>
          <h2 id="honest-risk" className="text-2xl font-bold tracking-tight text-balance sm:text-3xl">
            What no signal can do for you
          </h2>
          <p className="mt-4 max-w-sm text-sm leading-relaxed text-muted-foreground">
            Trading is risky, and most people who start lose money. Better to read this here than to find it out.
          </p>
          <LocaleLink
            to="/risk-disclosure"
            className="reach mt-5 inline-flex items-center gap-1.5 text-sm font-medium brand-link"
          >
            Read the risk disclosure
            <ArrowRight aria-hidden className="size-4" />
          </LocaleLink>
        </div>
        <dl className="grid gap-x-10 gap-y-8 sm:grid-cols-2">
          {facts.map(({ title, text }) => (
            <div key={title}>
              <dt className="text-sm font-semibold">{title}</dt>
              <dd className="mt-1.5 text-sm leading-relaxed text-pretty text-muted-foreground">{text}</dd>
            </div>
          ))}
        </dl>
      </div>
    </section>
  );
}
