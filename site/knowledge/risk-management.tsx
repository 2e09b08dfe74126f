/*
 * Supplies the article on limiting losses, from the size of a position to the drawdown of an
 * account. It is written as free sections without numbered steps, so its metadata carries no
 * how-to data. The sections build on each other: the amount at risk and the distance to the stop
 * give the size, and the table at the end shows why small losses matter.
 */
import { ContentSection } from "~/site/content/content-page";
import { NoteBox, Points, TextLink, TitledPoints } from "~/site/content/text-blocks";
import type { Article } from "./article-page";

/**
 * Pairs of a loss and the gain that makes up for it, rounded to whole percent. The gain is the
 * loss divided by what is left: after 30%, 30 / 70 gives 43%, and after 75%, 75 / 25 gives 300%. A
 * loss of 100% can't be listed, as nothing is left to divide by. The strings are shown as they
 * stand, so work out a new row first. The loss is also the row's React key and may appear once.
 */
const losses = [
  ["10%", "11%"],
  ["20%", "25%"],
  ["30%", "43%"],
  ["50%", "100%"],
  ["75%", "300%"],
];

/**
 * The figures in the text belong together, so change them as a set. 1% of $5,000 is $50, a stop at
 * $38 under an entry of $40 costs $2 a share, and 50 / 2 gives 25 shares. The share of wins needed
 * to come out even is 1 / (1 + ratio): a third at 2 to 1, half at 1 to 1. The glossary gives the
 * same third for the risk-reward ratio and the same 25% gain after a loss of 20%, so an edit here
 * should be compared with it.
 */
export const riskManagement: Article = {
  slug: "risk-management",
  description:
    "Good ideas don't keep you in the game. Small losses do. Here is how to size a trade and where to end it.",
  body: (
    <>
      <NoteBox title="Important Warning" tone="warning">
        You can lose all the money that you trade with. No method on this page prevents that. Trade only with money that
        you can do without.
      </NoteBox>
      <ContentSection title="Position Sizing">
        <p>
          Decide first how much you are willing to lose on one trade. Many traders take 1% of their account, and few go
          above 2%. The distance to the stop loss then tells how large the position may be: the further away the stop,
          the smaller the trade.
        </p>
        <div className="rounded-lg border bg-card p-4 text-sm leading-relaxed">
          <h3 className="font-semibold text-foreground">Formula</h3>
          <p className="mt-2 font-mono text-foreground">position size = amount at risk ÷ distance to the stop</p>
          <p className="mt-2">
            With $5,000 and 1% you risk $50. You buy a stock at $40 with a stop at $38, so you lose $2 on each share: 25
            shares are the most that you may buy.
          </p>
        </div>
        <p>
          <TextLink to="/tools/position-size-calculator/">Use the free position size calculator</TextLink>
        </p>
      </ContentSection>
      <ContentSection title="Stop Loss Orders">
        <p>
          A stop loss ends the trade when the idea has proved wrong. Every signal on Vornacle is published with one. It
          only protects you if it is an order at your broker, not a number in your head.
        </p>
        <TitledPoints
          title="Best Practices"
          mark="✓"
          items={[
            "Enter the stop together with the order.",
            "Put it where the idea is refuted, not where the loss feels bearable.",
            "Never move it further away.",
            "Remember gaps: over a weekend or after news you can get a worse price than your stop.",
          ]}
        />
      </ContentSection>
      <ContentSection title="Take Profit Levels">
        <p>
          A take profit closes the trade at the target, also while you sleep. Signals can name up to three of them, so
          that you can close a position in parts. In a provider's record a signal counts as won at the first one.
        </p>
        <TitledPoints
          title="Best Practices"
          mark="✓"
          items={[
            "Decide before the trade whether you close all of it at the first target.",
            "After a part is closed, you can move the stop of the rest to your entry.",
            "Don't push the target away because the trade is going well.",
          ]}
        />
      </ContentSection>
      <ContentSection title="Risk-Reward Ratio">
        <p>
          Compare what you can win with what you can lose. If the target is twice as far away as the stop, the ratio is
          2 to 1, and a third of your trades has to win for you to come out even. At 1 to 1 it takes half of them. Costs
          come on top.
        </p>
        <p>
          <TextLink to="/tools/risk-reward-calculator/">Use the risk-reward calculator</TextLink>
        </p>
      </ContentSection>
      <ContentSection title="Maximum Drawdown">
        <p>
          The drawdown is how far your account has fallen from its highest point. It matters because the way back is
          longer than the way down:
        </p>
        <table className="w-full max-w-sm text-left text-sm">
          <thead>
            <tr className="border-b text-xs text-foreground">
              <th className="py-2 font-semibold">After a loss of</th>
              <th className="py-2 font-semibold">you need a gain of</th>
            </tr>
          </thead>
          <tbody className="figure">
            {losses.map(([loss, gain]) => (
              <tr key={loss} className="border-b last:border-0">
                <td className="py-2 text-sell">{loss}</td>
                <td className="py-2 text-foreground">{gain}</td>
              </tr>
            ))}
          </tbody>
        </table>
        <Points
          items={[
            "Set a limit for the day and one for the month, and stop when you reach it.",
            "Trade smaller after a series of losses, not larger.",
            "Several trades on the same currency or market are one large trade.",
          ]}
        />
      </ContentSection>
    </>
  ),
  related: ["getting-started", "analyzing-signals", "trade-journal"],
};
