/*
 * Holds one explainer article about the way a signal travels, from publication by a provider,
 * through its life against the market, to the journal of a trader who tracks it. The article is a
 * single constant object in the shape of Explainer, built once when the module loads: plain
 * strings for the short texts, JSX for the section bodies. It fetches and computes nothing. The
 * rules it tells readers, such as no change once a signal is live, are statements in prose, so a
 * change to such a rule has to be carried into these sentences by hand.
 */
import { Points, TextLink, TitledPoints } from "~/site/content/text-blocks";
import type { Explainer } from "./explainer-page";

/**
 * A section is a pair of heading and body. A body with a single root element carries a key because
 * it stands inside an array literal; the short fragment syntax under "How Trust Is Enforced" can't
 * take one. Some facts appear twice and have to be edited together: the ban on deleting a live
 * signal is in that section and in the last question, the split of free and paid in the two lists
 * and the second question. The slug is repeated in the related lists of other explainers, and the
 * features page links to it as /how-vornacle-works/.
 */
export const howVornacleWorks: Explainer = {
  slug: "how-vornacle-works",
  title: "How Vornacle Works | Verified Trading Signal Marketplace",
  description:
    "Providers publish trade ideas, Vornacle follows each of them against the market, and you decide what to do with it.",
  takeaways: [
    "Providers publish signals with an entry, a stop loss and at least one target.",
    "The market decides how a signal ends, and the result enters the provider's record by itself.",
    "Following providers is free. You choose which ideas to trade, and trade them at your own broker.",
  ],
  sections: [
    [
      "Two Roles on Vornacle",
      <div key="roles" className="grid gap-6 sm:grid-cols-2">
        <TitledPoints
          title="Traders"
          items={[
            "browse providers and compare their records",
            "follow as many as they like",
            "get an alert when a signal is published, goes live or ends",
            "track signals, which then enter their journal with the result",
          ]}
        />
        <TitledPoints
          title="Providers"
          items={[
            "apply with their trading history and are reviewed by our team",
            "publish signals to everybody or to their subscribers alone",
            "set their own subscription price",
            "are ranked by the results of their signals",
          ]}
        />
      </div>,
    ],
    [
      "How Trust Is Enforced",
      <>
        <p>
          No signal is published without a stop loss and a target. From the moment it is live, its provider can neither
          change nor delete it. It ends at the first target, at the stop loss, or at the market price when the provider
          closes it, and that result counts.
        </p>
        <div className="grid gap-6 sm:grid-cols-2">
          <TitledPoints
            title="Public (Free)"
            mark="✓"
            items={[
              "provider profiles and records",
              "with a free account, free signals with all their levels",
              "the results of all closed signals",
            ]}
          />
          <TitledPoints
            title="Paid"
            mark="✓"
            items={[
              "the levels of premium signals, for subscribers of their provider",
              "tools such as priority alerts and position sizing, with a membership",
            ]}
          />
        </div>
        <p>
          What the memberships cost is on the <TextLink to="/pricing/">pricing page</TextLink>.
        </p>
      </>,
    ],
    [
      "From an Idea to Your Journal",
      <Points
        key="way"
        items={[
          "A provider publishes a signal, and everybody who follows them gets an alert.",
          "You read the levels and the reasons, and decide whether the idea suits you.",
          "If it does, you place the order at your broker, in the size that fits your account.",
          "Press Track, and the signal is written into your journal when it closes.",
        ]}
      />,
    ],
  ],
  summary:
    "Vornacle brings people with trade ideas together with people who look for them, and keeps an honest record of how the ideas end. It gives you information. The trade, its size and its risk stay yours.",
  questions: [
    [
      "What is Vornacle?",
      "A marketplace for trading signals. Independent providers publish trade ideas in forex, crypto, stocks, commodities and indices, and you can follow them and see how each idea ended.",
    ],
    [
      "What is free on Vornacle?",
      "Browsing and following providers, seeing their free signals with all levels, basic alerts and the journal. Paid memberships add tools, and providers can charge for their premium signals.",
    ],
    [
      "How does Vornacle enforce trust?",
      "Signals are compared with the market price and close at their own levels. A provider can't delete a signal that has gone live, and can't edit the figures that are made of the results.",
    ],
  ],
  related: ["what-are-trading-signals", "provider-verification", "why-signals-are-public", "is-vornacle-legit"],
};
