/*
 * Supplies the article on following signals with care. A list of practices becomes numbered
 * sections, each with a column of things to do and one of things to avoid. A note before them says
 * what tracking does and doesn't do, and three sample allocations come after. Although the
 * sections are numbered, the article passes no steps, so search engines get it as an article and
 * not as an instruction.
 */
import { ContentSection } from "~/site/content/content-page";
import { CardGrid, NoteBox, Points, TextLink, TitledPoints } from "~/site/content/text-blocks";
import { type Article, ArticleStep } from "./article-page";

/**
 * The title is heading and React key in one, so it must be unique, and the order decides the
 * number. Both lists sit side by side on wider screens and below each other on narrow ones, so
 * neither should refer to the other by its position. "Five habits" in the description counts these
 * entries and has to follow when one is added or dropped.
 */
const practices = [
  {
    title: "Diversify Across Multiple Providers",
    text: "Even a good provider has bad months. Two or three with different markets and styles even that out.",
    dos: ["Choose providers who trade different instruments.", "Compare them side by side under My Providers."],
    donts: ["Don't follow ten at once: you can't read that much.", "Don't take the same trade from two of them."],
  },
  {
    title: "Set Appropriate Position Sizes",
    text: "The provider's size fits the provider's account. Yours follows from your balance and the distance to the stop.",
    dos: ["Work out the size anew for each signal.", "Keep the risk the same from trade to trade."],
    donts: ["Don't trade larger because you feel sure.", "Don't add to a losing trade."],
  },
  {
    title: "Monitor and Adjust Regularly",
    text: "Tracked signals enter your journal when they close. Once a month, look at what each provider has brought you.",
    dos: ["Judge by twenty trades or more.", "Stop following when the style has changed."],
    donts: ["Don't leave after one bad week.", "Don't look at your balance every hour."],
  },
  {
    title: "Understand the Delay Factor",
    text: "Between a signal and your order some time passes, and the price moves. Your result will differ from the provider's.",
    dos: ["Turn on email alerts.", "Prefer limit orders, which wait for their price."],
    donts: ["Don't chase a price that has run away.", "Don't count on the exact entry of a fast signal."],
  },
  {
    title: "Use Your Own Risk Management",
    text: "Vornacle stops no trade for you, and neither does the provider. Your limits are yours to set and to keep.",
    dos: ["Place the stop loss at your broker.", "Set a most that you may lose in a day."],
    donts: ["Don't trade without a stop.", "Don't use money that you need for something else."],
  },
];

/**
 * This emoji replaces the one from the article list in the hero, while cards that link here from
 * other articles keep the chart. In the allocation examples, risk for each trade times open trades
 * gives the most at stake at once, if every stop fills at its price: 0.5% × 2 is 1%, 1% × 4 is 4%,
 * and 2% × 5 is 10%. Check that product before changing either number. The link to the risk
 * management article is written out, so it needs an edit if that slug changes.
 */
export const signalTracking: Article = {
  slug: "signal-tracking",
  emoji: "🎯",
  description: "Five habits that help you get more out of the signals you track, and lose less on the way.",
  body: (
    <>
      <NoteBox title="Remember">
        Tracking a signal places no trade. It tells you how the signal is doing, and writes its result into your
        journal.
      </NoteBox>
      {practices.map(({ title, text, dos, donts }, index) => (
        <ArticleStep key={title} number={index + 1} title={title} text={text}>
          <div className="grid gap-5 rounded-lg border bg-card p-4 sm:grid-cols-2">
            <TitledPoints title="Do's" mark="✓" items={dos} />
            <TitledPoints title="Don'ts" mark="✕" items={donts} />
          </div>
        </ArticleStep>
      ))}
      <ContentSection
        title="Suggested Allocation Strategy"
        lead="Three examples of how people limit what they put at risk. They are no advice: take what lets you sleep."
      >
        <CardGrid
          cards={[
            [
              "Conservative",
              <Points
                key="c"
                items={["0.5% risk for each trade", "one or two providers", "two open trades at most"]}
              />,
            ],
            [
              "Moderate",
              <Points
                key="m"
                items={["1% risk for each trade", "two or three providers", "four open trades at most"]}
              />,
            ],
            [
              "Growth",
              <Points
                key="g"
                items={["2% risk for each trade", "three or four providers", "five open trades at most"]}
              />,
            ],
          ]}
        />
        <p>
          <TextLink to="/tools/position-size-calculator/">Calculate your position size</TextLink>
          <span aria-hidden> · </span>
          <TextLink to="/knowledge/risk-management/">Learn risk management fundamentals</TextLink>
        </p>
      </ContentSection>
    </>
  ),
  related: ["analyzing-signals", "risk-management", "trade-journal"],
};
