/*
 * Introduces the service to newcomers: what it offers, whom it suits and what it costs. Unlike a
 * purely written text, the article takes its plan prices from planPrices, so the cost paragraph
 * follows that data without an edit here. The values are read once, while the module loads and the
 * object is built. The names of the plans and their monthly term are still plain words.
 */
import { planPrices } from "~/core/backend/plan-prices.gen";
import { Points, TextLink } from "~/site/content/text-blocks";
import type { Explainer } from "./explainer-page";

/**
 * The "${" in the cost paragraph is no template literal. In JSX text the dollar sign is an
 * ordinary character and the braces hold the expression, so a usd value of 10 would appear as
 * "$10". Moved into a quoted string, the same characters would be printed as they stand. The {" "}
 * before the pricing link keeps a space that JSX would drop at the line break. The five markets
 * are listed in the takeaways and in the second question, and both need the change when one is
 * added.
 */
export const whatIsVornacle: Explainer = {
  slug: "what-is-vornacle",
  description:
    "Vornacle is a marketplace for trading signals: people publish trade ideas, others follow them, and the results are there for all to see.",
  answer:
    "Vornacle helps you decide about trades. It shows you the ideas of independent providers with a record that you can check, and leaves the trading to you.",
  takeaways: [
    "Signals cover forex, crypto, stocks, commodities and indices.",
    "Following providers is free. Paid memberships add tools for acting on signals.",
    "Vornacle is no broker, no fund and no copy trading.",
  ],
  sections: [
    [
      "What You Can Do Here",
      <Points
        key="do"
        items={[
          "Compare providers by win rate, average result and number of signals.",
          "Follow them, and get an alert when something happens to their signals.",
          "Keep a journal that fills itself with the signals you track.",
          "Talk to other traders in groups and forum rooms, and watch providers live.",
          "Work out position sizes and risks with free calculators.",
        ]}
      />,
    ],
    [
      "Who It Is For",
      <>
        <p>
          For people who trade for themselves and want ideas from others, without handing over their account. Beginners
          see how experienced traders plan a trade. Those with experience find setups in markets that they don't watch
          all day.
        </p>
        <p>
          And for traders who want to publish: <TextLink to="/provider-pricing/">providers</TextLink> build a record
          that speaks for them, and earn from the people who follow it.
        </p>
      </>,
    ],
    [
      "What It Costs",
      <p key="cost">
        The Free plan has no time limit. Trader costs ${planPrices.trader.usd} a month, Pro ${planPrices.pro.usd} and
        Elite ${planPrices.elite.usd}. Providers set their own prices for premium signals. The{" "}
        <TextLink to="/pricing/">pricing page</TextLink> lists what each plan adds.
      </p>,
    ],
  ],
  summary:
    "Think of Vornacle as a place where trade ideas have to prove themselves in public. You pick the ones that convince you, and trade them in your own way.",
  questions: [
    [
      "Do I need trading experience to use Vornacle?",
      "No, but you should understand what a stop loss does before you trade with real money. The guides and the glossary explain the basics, and you can follow signals for as long as you like without trading.",
    ],
    [
      "Which markets does Vornacle cover?",
      "Forex, crypto, stocks, commodities and indices. Each provider says on the profile which of them they trade.",
    ],
    [
      "Do I need a particular broker?",
      "No. You place your trades wherever you have an account. Vornacle needs no connection to it.",
    ],
  ],
  related: ["how-vornacle-works", "what-are-trading-signals", "is-vornacle-copy-trading", "is-vornacle-legit"],
};
