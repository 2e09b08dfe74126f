/*
 * Builds both halves of the about page: what a reader sees, and the head and structured data that
 * describe it to search engines. Both halves draw on the same list of questions, so the answers at
 * the foot of the page and those handed to search engines can't drift apart. Neither half fetches
 * data itself or keeps state: the figures come in by import, and the rest is fixed text handed to
 * shared layout components. Promises in that text, such as 100% of revenue for 90 days, are typed
 * by hand and follow no setting.
 */
import { pageMeta } from "~/core/page-meta";
import { siteOrigin } from "~/core/settings";
import { breadcrumbData, organization, questionsData } from "~/core/structured-data";
import { builtFigures } from "~/site/built/figures";
import { ButtonLink } from "~/site/content/button-link";
import { ContentHero, ContentPage, ContentSection, RelatedTopics } from "~/site/content/content-page";
import { AnsweredQuestions } from "~/site/content/questions";
import { CardGrid } from "~/site/content/text-blocks";
import { PlatformFigures } from "~/site/landing/platform-figures";
import { ButtonRow } from "~/ui/button-row";
import { aboutQuestions } from "./questions";

/**
 * Used twice in `aboutMeta`, as the description of the page and as that of its AboutPage entry, so
 * one edit changes both. The summary and lead inside `AboutPage` are separate texts: whoever
 * changes what the page claims has to look at those as well.
 */
const description =
  "Why we built a marketplace for trading signals where every result stays visible, and what we won't do to grow it.";

/**
 * Hands `pageMeta` three entries of structured data: the page itself, its breadcrumb and the
 * questions. In `mainEntity` the spread has to come before `description`, because the later
 * property wins: the other fields of `organization` are kept, while a description of its own would
 * give way to the sentence written here. The spread makes a new object, so the shared
 * `organization` stays as it is for other pages. The breadcrumb takes pairs of name and path, one
 * for each step, and this page needs a single step.
 */
export const aboutMeta = () =>
  pageMeta({
    title: "About Vornacle | Global Trading Signal Platform",
    description,
    path: "/about/",
    data: [
      {
        "@type": "AboutPage",
        name: "About Vornacle",
        description,
        url: `${siteOrigin}/about`,
        mainEntity: {
          ...organization,
          description: "Decision-support trading platform built for traders who think for themselves.",
        },
      },
      breadcrumbData(["About", "/about"]),
      questionsData(aboutQuestions),
    ],
  });

/**
 * `PlatformFigures` stands between two `ContentPage` blocks as their sibling, which keeps it out
 * of the `max-w-5xl` that both blocks are given. The summary is passed to the first block alone,
 * so it isn't repeated halfway down. `builtFigures` is spread, so its keys must be the prop names
 * of `PlatformFigures`. Cards and links are pairs told apart by position: title before text in a
 * card, link text before path in a link. The section with the last buttons has no heading, hence
 * its `aria-label`, which names it for screen readers.
 */
export const AboutPage = () => (
  <>
    <ContentPage
      className="max-w-5xl"
      summary="Vornacle supports trading decisions with verified ideas. Every signal is tracked, wins and losses stay visible, and you make every decision yourself."
    >
      <ContentHero
        label="About Vornacle"
        title="Built for traders who think for themselves."
        lead="Vornacle is a decision-support trading platform — not a copy-trading service. We surface verified ideas, show real performance, and let you make every decision yourself."
      >
        <ButtonRow className="mt-6">
          <ButtonLink to="/marketplace/" isMain>
            Explore Signals
          </ButtonLink>
          <ButtonLink to="/how-vornacle-works/">How it works</ButtonLink>
        </ButtonRow>
      </ContentHero>
      <ContentSection title="Our story" className="max-w-3xl">
        <p>
          Trade ideas are everywhere, and hardly anybody can tell which of them are any good. Winners get a screenshot,
          losers get deleted.
        </p>
        <p>
          We wanted a place where an idea has to be complete before it is published, and where its outcome stays,
          whatever it was. So we built one that follows the market price and writes the record itself.
        </p>
        <p>Everything else came from there: the ranking, the journal, the alerts and the tools for your own risk.</p>
      </ContentSection>
    </ContentPage>
    <PlatformFigures {...builtFigures} />
    <ContentPage className="max-w-5xl">
      <ContentSection label="Our Mission" title="Make good trading decisions easier.">
        <p className="max-w-3xl">
          Nobody can take the risk out of trading. We can make sure that you see the plan, the reasons and the record
          before you risk anything, and that you find out afterwards what your decisions were worth.
        </p>
      </ContentSection>
      <ContentSection
        label="Our Values"
        title="What we stand for"
        lead="Four principles that drive every design, ranking, and product decision we make."
      >
        <CardGrid
          cards={[
            ["Trust", "We say what the product does, and also what it doesn't do."],
            ["Transparency", "Results are there for all to see, the bad ones as well."],
            ["Discipline", "No signal is published without a stop loss, and no praise for reckless wins."],
            ["Independence", "You decide about your trades, and nobody can buy our ranking."],
          ]}
        />
      </ContentSection>
      <ContentSection label="Who It's For" title="Built for three kinds of traders">
        <CardGrid
          cards={[
            ["New traders", "See how others plan a trade, and practice in your journal before you risk money."],
            ["Experienced traders", "Find setups in markets that you can't watch all day, and check them yourself."],
            [
              "Signal providers",
              "Build a record that speaks for you, and keep 100% of subscription revenue for 90 days.",
            ],
          ]}
        />
      </ContentSection>
      <ContentSection label="Why We're Different" title="Three things most signal platforms get wrong">
        <CardGrid
          cards={[
            [
              "Performance over popularity",
              "Our ranking goes by results. A large crowd proves only that somebody is well known.",
            ],
            ["Decision support, not automation", "You get what you need to decide. The decision isn't taken from you."],
            [
              "Losses stay visible",
              "A signal that has gone live can't be deleted, not even by the provider who published it.",
            ],
          ]}
        />
      </ContentSection>
      <ContentSection label="The Team" title="Built by traders, for traders">
        <p className="max-w-3xl">
          We are a distributed team of people who trade and people who write software. If something on Vornacle bothers
          you, write to us through the contact form: we respond to every message.
        </p>
      </ContentSection>
      <section
        aria-label="Get started"
        className="flex flex-col items-center gap-4 rounded-lg border bg-card p-8 text-center"
      >
        <p className="max-w-md text-base text-balance text-foreground">
          Look at some records first. You need no account for that.
        </p>
        <ButtonRow className="justify-center">
          <ButtonLink to="/marketplace/" isMain>
            Explore Signals
          </ButtonLink>
          <ButtonLink to="/become-a-provider/">Become a Provider</ButtonLink>
        </ButtonRow>
      </section>
      <ContentSection title="About Vornacle — FAQ">
        <AnsweredQuestions questions={aboutQuestions} className="md:grid-cols-2" />
      </ContentSection>
      <RelatedTopics
        label="Learn more about Vornacle"
        lead="Related:"
        links={[
          ["how Vornacle works", "/how-vornacle-works/"],
          ["how providers are verified", "/provider-verification/"],
          ["decision support vs. copy trading", "/is-vornacle-copy-trading/"],
          ["is Vornacle legit", "/is-vornacle-legit/"],
          ["trader reviews", "/testimonials/"],
        ]}
      />
    </ContentPage>
  </>
);
