/*
 * Builds the features page and the metadata that goes with it. The texts live in constants that
 * are evaluated when the module loads, among them JSX fragments of content, and the page component
 * mainly lays them out between shared content blocks. Metadata and page draw on the same list of
 * questions, so what is marked up for search engines is also what a visitor can read. The
 * component takes no props and keeps no state, which makes its output the same for everybody.
 */
import type { ReactNode } from "react";
import { pageMeta } from "~/core/page-meta";
import { siteOrigin } from "~/core/settings";
import { breadcrumbData, questionsData } from "~/core/structured-data";
import { ButtonLink } from "~/site/content/button-link";
import { CallToAction, ContentHero, ContentPage, ContentSection, RelatedTopics } from "~/site/content/content-page";
import { AnsweredQuestions } from "~/site/content/questions";
import { CardGrid, Points, TitledPoints } from "~/site/content/text-blocks";
import { ButtonRow } from "~/ui/button-row";
import { featureQuestions } from "./questions";

/**
 * Used twice in featuresMeta, for the page's metadata and for its WebPage entry, so one edit
 * changes both. The summary passed to ContentPage is a separate text and doesn't follow it.
 */
const description =
  "Signals with their full context, records that nobody can edit, live status and a marketplace that ranks by results.";

/**
 * A function, so the metadata is put together when it is called and not at import. The data array
 * describes the page in three ways: as a WebPage, by its breadcrumb and by its questions. The
 * origin is joined to a path that begins with a slash, so siteOrigin has to end without one.
 */
export const featuresMeta = () =>
  pageMeta({
    title: "Features",
    description,
    path: "/features/",
    data: [
      { "@type": "WebPage", name: "Vornacle Features", description, url: `${siteOrigin}/features` },
      breadcrumbData(["Features", "/features"]),
      questionsData(featureQuestions),
    ],
  });

/**
 * Name, explanation and text colour of each status shown in the live tracking feature. The colour
 * is a complete class name because Tailwind finds classes as whole strings in the source; one
 * assembled from parts, such as "text-" plus a variable, would get no style. It has to be declared
 * before features, which maps over it at load time. The name serves as the React key and must stay
 * unique.
 */
const states = [
  ["Active", "Signal is live and in play", "text-buy"],
  ["TP Hit", "Take-profit target reached", "text-success"],
  ["SL Hit", "Stop-loss level triggered", "text-sell"],
] as const;

/**
 * One tuple per feature, rendered in this order. The id becomes both the React key and the
 * element's id, so it must be unique, and links ending in #ranking, for example, stop finding
 * their place if it is renamed. The last part is a ready element, which lets each feature choose
 * its own form: points, titled points, cards or a definition list. The repeated key "list" does no
 * harm, since keys need to differ only among siblings and each element is placed in a row of its
 * own.
 */
const features: [id: string, title: string, text: string, list: ReactNode][] = [
  [
    "signal-context",
    "Signal Context, Not Just Entries",
    "A price alone is no plan. A signal on Vornacle can't be published without the point at which its provider gives up.",
    <TitledPoints
      key="list"
      title="Every signal includes:"
      mark="✓"
      items={[
        "Entry price and direction",
        "Stop-loss level",
        "Take-profit target(s)",
        "Provider rationale and analysis",
        "Real-time status updates",
        "Outcome and result tracking",
      ]}
    />,
  ],
  [
    "verified-performance",
    "Verified Provider Performance",
    "The market decides how a signal ends, and the result enters the record by itself. Nobody can take it out again.",
    <Points
      key="list"
      mark="✓"
      className="text-sm"
      items={[
        "Live performance tracking",
        "Historical win/loss records",
        "Drawdown monitoring",
        "Risk behavior transparency",
      ]}
    />,
  ],
  [
    "live-tracking",
    "Live Signal Status Tracking",
    "You see at a glance whether a signal is still waiting, is running or has ended, and get an alert when that changes.",
    <dl key="list" className="flex flex-col gap-3 text-sm leading-relaxed">
      {states.map(([name, text, color]) => (
        <div key={name} className="flex gap-3">
          <dt className={`w-16 shrink-0 font-semibold ${color}`}>{name}</dt>
          <dd>{text}</dd>
        </div>
      ))}
    </dl>,
  ],
  [
    "marketplace",
    "Transparent Marketplace Discovery",
    "All providers are in one place, with the same figures for everybody. You need no account to look around.",
    <TitledPoints
      key="list"
      title="Filter and compare by:"
      mark="✓"
      items={[
        "Win rate",
        "Average return",
        "Number of signals",
        "Followers",
        "Total profit and loss",
        "Verified providers only",
      ]}
    />,
  ],
  [
    "ranking",
    "Performance-Based Provider Ranking",
    "The leaderboard follows a score from 0 to 100 that is worked out in the same way for every provider.",
    <TitledPoints
      key="list"
      title="How rankings are calculated:"
      mark="✓"
      items={[
        "Only signals that were live count",
        "The share of them that won",
        "Their average result in percent",
        "Losses weigh as much as wins",
        "Ten neutral signals are added, so that luck leads no list",
        "Money plays no part",
      ]}
    />,
  ],
  [
    "free-premium",
    "Free & Premium Signals",
    "Providers decide for each signal who sees its levels. How it ended is visible to everybody.",
    <CardGrid
      key="list"
      cards={[
        ["Free Signals", "Fully visible to every member, with entry, stop loss, targets and analysis."],
        ["Premium Signals", "Entry, stop loss and targets are locked for those who don't subscribe to the provider."],
      ]}
    />,
  ],
];

/**
 * The features section has an aria-label because it has no heading of its own; the h2 elements
 * inside belong to the single features. From the md width each row has text on the left and its
 * list on the right, and below that the list falls under the text. The FAQ gets featureQuestions,
 * the list that featuresMeta also uses, so a question added there reaches both. Paths in the
 * buttons and related links are typed out, and have to be changed here when an explainer gets a
 * new slug.
 */
export const FeaturesPage = () => (
  <ContentPage
    className="max-w-5xl gap-14"
    summary="Vornacle shows trading signals with entry, stop loss and targets, follows each of them against the market, ranks providers by results, and leaves every trade to you."
  >
    <ContentHero
      label="Platform Features"
      title="Built for Real Traders"
      lead="Everything here serves one question: is this idea worth your money? You get the plan, the record behind it and the tools to size it."
    >
      <ButtonRow className="mt-6">
        <ButtonLink to="/marketplace/" isMain>
          Explore the marketplace
        </ButtonLink>
        <ButtonLink to="/how-vornacle-works/">How it works</ButtonLink>
      </ButtonRow>
      <p className="mt-5 max-w-2xl text-sm leading-relaxed text-muted-foreground">
        Vornacle provides transparency, performance, and context — execution always remains with the trader.
      </p>
    </ContentHero>
    <section aria-label="Vornacle features" className="divide-y border-y">
      {features.map(([id, title, text, list]) => (
        <div
          key={id}
          id={id}
          className="grid gap-5 py-8 text-base leading-7 text-muted-foreground md:grid-cols-2 md:gap-12 md:py-10"
        >
          <div>
            <h2 className="text-xl font-bold tracking-tight text-balance text-foreground">{title}</h2>
            <p className="mt-2 text-pretty">{text}</p>
          </div>
          {list}
        </div>
      ))}
    </section>
    <ContentSection
      label="The Honest Part"
      title="What you won’t find on Vornacle"
      lead="Some features are missing on purpose. Here’s what and why."
    >
      <CardGrid
        cards={[
          ["No copy-trading", "Somebody else's risk rarely fits your account. You decide about each trade."],
          ["No guaranteed returns", "Nobody can guarantee them, so providers may not promise them either."],
          ["No hidden losses", "A record without its losses is advertising. Ours stay in."],
          ["No paid rankings", "A place that can be bought tells you who has money, not who trades well."],
        ]}
      />
    </ContentSection>
    <CallToAction
      title="Ready to Trade Smarter?"
      links={[
        ["Explore Signals", "/marketplace/"],
        ["Apply as a Provider", "/become-a-provider/"],
      ]}
    />
    <ContentSection title="Features FAQ">
      <AnsweredQuestions questions={featureQuestions} className="md:grid-cols-2" />
    </ContentSection>
    <RelatedTopics
      links={[
        ["how Vornacle works", "/how-vornacle-works/"],
        ["what trading signals are", "/what-are-trading-signals/"],
        ["how providers are verified", "/provider-verification/"],
        ["decision support vs. copy trading", "/is-vornacle-copy-trading/"],
        ["pricing plans", "/pricing/"],
        ["browse the provider marketplace", "/marketplace/"],
      ]}
    />
  </ContentPage>
);
