/*
 * Supplies the article for people who want to publish signals. Its numbered steps come from one
 * list, which also yields the how-to data. The sections on tiers and earnings follow as ordinary
 * content, without a number and outside that data. Title and reading time are looked up by the
 * slug on the article page.
 */
import { ContentSection } from "~/site/content/content-page";
import { CardGrid, Points, TextLink, TitledPoints } from "~/site/content/text-blocks";
import { type Article, ArticleStep } from "./article-page";

/**
 * Position in the list gives the number, so moving a step renumbers the page and the search data
 * alike. The name doubles as React key and must be unique. Text has to make sense without its
 * checklist, because search engines receive the one without the other. The statement that a record
 * can't be edited also stands in the feature questions, so keep the two in line.
 */
const steps = [
  {
    name: "Create a Compelling Profile",
    text: "People decide within seconds whether they read on. Say in two sentences what you trade, how long your trades last and how much you risk.",
    checklist: ["a clear photo or logo", "a description without superlatives", "your markets under Specializations"],
  },
  {
    name: "Establish Your Track Record",
    text: "Your record begins with your first signal on Vornacle, and it can't be edited. Start with the setups that you know best.",
    checklist: [
      "a stop loss that belongs to the idea",
      "the same risk in every signal",
      "patience: the first thirty signals say little",
    ],
  },
  {
    name: "Provide Quality Signals",
    text: "A good signal can be understood without you. Give the levels, and add a sentence that says why you take the trade and what would prove you wrong.",
    checklist: [
      "levels checked before you publish",
      "a reason in plain words",
      "few later changes: followers are told of each",
    ],
  },
  {
    name: "Engage With Your Community",
    text: "Answer questions, explain losing trades, and tell people when you take a break. Your broadcast channel reaches all your followers, and in a live stream they can watch you work.",
    checklist: [
      "a word after every losing week",
      "no advice about somebody's own money",
      "a friendly tone, also towards critics",
    ],
  },
  {
    name: "Grow Your Following",
    text: "Share the link to your public profile where you are known already. It shows people without an account who you are and how much you publish. Places in the ranking follow from results and can't be bought.",
    checklist: [
      "some free signals, so that people can try you out",
      "a price that fits the length of your record",
      "no promises of profit anywhere",
    ],
  },
];

/**
 * Passing the list on whole would compile but carry the checklists into the structured data, hence
 * the mapping to name and text. The terms under earnings, such as 90 days, 100% and $10, are typed
 * as prose and not read from any setting. When one of them changes, this text must be edited by
 * hand, and compared with the pricing page that it links to.
 */
export const providerProfile: Article = {
  slug: "provider-profile",
  description: "What followers look at first, and how to build a record and a profile that they trust.",
  steps: steps.map(({ name, text }) => ({ name, text })),
  body: (
    <>
      {steps.map(({ name, text, checklist }, index) => (
        <ArticleStep key={name} number={index + 1} title={name} text={text}>
          <TitledPoints title="Checklist" mark="✓" items={checklist} className="rounded-lg border bg-card p-4" />
        </ArticleStep>
      ))}
      <ContentSection
        title="Provider Tiers"
        lead="How a provider comes to people's attention, from the first months on."
      >
        <CardGrid
          cards={[
            ["Rising Star", "The leaderboard introduces new providers whose first signals went well."],
            ["Verified Provider", "The blue badge stands beside the name once our team has checked the provider."],
            ["Top Provider", "The highest performance scores stand at the head of the leaderboard."],
          ]}
        />
      </ContentSection>
      <ContentSection title="Revenue & Earnings">
        <Points
          items={[
            "Nobody can subscribe to you or tip you yet.",
            "You set the monthly price of your subscription yourself, and can give signals away for free.",
            "In the first 90 days you keep 100% of your subscription revenue.",
            "Viewers of your live streams can send you tips. Confirmed ones are added to your balance.",
            "You can ask for a payout from $10 on, once your identity has been verified.",
          ]}
        />
        <p>
          The shares of all tiers are on the page about{" "}
          <TextLink to="/provider-pricing/">pricing for providers</TextLink>.
        </p>
      </ContentSection>
    </>
  ),
  related: ["getting-started", "risk-management", "analyzing-signals"],
};
