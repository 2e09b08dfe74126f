/*
 * Explains to beginners what a trading signal is, by one worked trade and then by origin, use and
 * quality. It is general teaching more than a description of the product, which enters mainly
 * where the sources of signals are named. All of it sits in one static object, and the figures of
 * the example are typed into the prose, not calculated.
 */
import { Points, TextLink } from "~/site/content/text-blocks";
import type { Explainer } from "./explainer-page";

/**
 * The example's numbers depend on each other, so changing one price means reworking the rest. From
 * 1.0842 to 1.0902 is 0.0060, or 60 pips won; down to 1.0812 is 0.0030, or 30 lost; 60 to 30 gives
 * the ratio of 2 to 1. The "more than a third" follows from it: of ten trades, four wins bring 240
 * and six losses cost 180, while three wins bring 180 and seven losses cost 210. The glossary link
 * ends in #risk-reward-ratio and needs an element with that id on the glossary page.
 */
export const whatAreTradingSignals: Explainer = {
  slug: "what-are-trading-signals",
  description:
    "A trading signal is a complete trade idea: what to buy or sell, at which price, when to give up and when to take the profit.",
  takeaways: [
    "A useful signal names its stop loss before the trade begins.",
    "A signal is an opinion about the future, and some of them are wrong.",
    "What counts is the result over many signals, not over the last one.",
  ],
  sections: [
    [
      "An Example",
      <>
        <p>
          “Buy EUR/USD at 1.0842, stop loss 1.0812, take profit 1.0902.” Somebody expects the euro to rise. If they are
          right, the trade wins 60 pips. If the price falls to 1.0812 first, it loses 30.
        </p>
        <p>
          The possible profit is twice the possible loss, which traders call a{" "}
          <TextLink to="/glossary#risk-reward-ratio">risk-reward ratio</TextLink> of 2 to 1. With it, the method earns
          money as soon as more than a third of such trades win, before costs.
        </p>
      </>,
    ],
    [
      "Where Signals Come From",
      <p key="source">
        Some are written by people who read charts or news, others by programs. They are passed on in chats, by e-mail
        or on marketplaces. On Vornacle they come from providers who have applied with their trading history, and each
        signal is followed until it ends.
      </p>,
    ],
    [
      "How Traders Use Them",
      <Points
        key="use"
        items={[
          "As a suggestion: you check the chart yourself and trade only what convinces you.",
          "As a second opinion: you have an idea, and see whether others share it.",
          "As a lesson: you compare the reasons with what happened next.",
        ]}
      />,
    ],
    [
      "How to Tell Good from Bad",
      <Points
        key="judge"
        mark="✓"
        items={[
          "It has a stop loss, and the stop isn't moved away later.",
          "The provider's losses are as easy to find as the wins.",
          "The record is long enough to mean something.",
          "Nobody promises you anything.",
        ]}
      />,
    ],
  ],
  summary:
    "A signal saves you the search for an idea, not the thinking about it. Look for a clear plan and a full record, and risk little on any single one.",
  questions: [
    [
      "Are trading signals worth it?",
      "That depends on the provider and on you. Follow a provider for some weeks without trading and see whether the results would have suited you. Free signals cost you nothing but time.",
    ],
    [
      "Can I lose money with trading signals?",
      "Yes. Every provider has losing signals, and leverage makes the losses larger. Use the stop loss, and risk only money that you can do without.",
    ],
    [
      "Are signals financial advice?",
      "No. They are ideas of people who don't know your situation. Whether one suits you is for you to decide.",
    ],
  ],
  related: ["how-signals-work", "what-is-vornacle", "provider-verification"],
};
