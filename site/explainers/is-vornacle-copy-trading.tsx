/*
 * Answers whether following a provider means copied trades, first in a sentence, then by
 * explaining copy trading and setting it against Vornacle in a table. The table's lines stand in a
 * constant of their own, which the article object reads while the module loads, so that constant
 * has to stay above the object. The result is static content without branches or account data.
 */
import { FeatureTable, type TableLine } from "~/site/content/feature-table";
import { Points } from "~/site/content/text-blocks";
import type { Explainer } from "./explainer-page";

/**
 * Three strings a line: the aspect, the cell for copy trading, the cell for Vornacle. The last two
 * follow the order of the columns passed to FeatureTable below, which names those two and gives no
 * heading for the aspect. For "Account Connection", "Required" belongs to copy trading and "Not
 * needed" to Vornacle, so swapping the headings alone would turn each statement into its opposite.
 */
const differences: TableLine[] = [
  ["Trade Execution", "Automatic, in your account", "By you, at your own broker"],
  ["Account Connection", "Required", "Not needed"],
  ["User Decision", "Once, when you choose whom to copy", "For every single signal"],
  ["Position Sizing", "By a rule that copies the other's trades", "By you, for each trade"],
  ["Control", "With the copied trader while copying is on", "With you"],
];

/**
 * Sets an answer, which several other explainers leave out, and three of the four questions open
 * with the same "No". That the MetaTrader 5 add-on only tries the connection is said in the
 * takeaways and again in the third question. If the add-on ever places trades, both have to
 * change, and with them the answer and the table lines on execution and connection. The second
 * question is a definition, so it repeats the first section in short form.
 */
export const isVornacleCopyTrading: Explainer = {
  slug: "is-vornacle-copy-trading",
  title: "Is Vornacle Copy Trading? | Decision-Support vs Auto-Trading",
  description: "Copy trading repeats somebody else's trades in your account. Vornacle shows you ideas, and you decide.",
  answer:
    "No. Vornacle is decision support: it shows you trade ideas and their results, and following a provider never places a trade in your account.",
  takeaways: [
    "Copy trading hands your decisions over. Vornacle gives you what you need to make them.",
    "You need no broker connection to use Vornacle.",
    "The add-on for MetaTrader 5 only tries the connection so far: it places no trade.",
  ],
  sections: [
    [
      "What Is Copy Trading?",
      <p key="copy">
        With copy trading you connect your trading account to somebody else's. Whatever they buy or sell, your account
        buys or sells as well, within seconds and without asking you. That is convenient, and it means that their
        mistakes become yours before you have seen them.
      </p>,
    ],
    [
      "How Vornacle Is Different",
      <Points
        key="different"
        mark="✓"
        items={[
          "You see the whole plan first: entry, stop loss, targets and often the reasons.",
          "You choose which ideas to trade, and can skip any of them.",
          "You decide the size, so that a trade fits your account and not the provider's.",
          "You trade where you like. Your money stays with your broker.",
        ]}
      />,
    ],
    [
      "Comparison",
      <FeatureTable
        key="comparison"
        caption="How copy trading and Vornacle differ"
        columns={["Copy Trading", "Vornacle"]}
        rows={differences}
      />,
    ],
    [
      "Why This Matters",
      <>
        <p>
          A provider's risk may be right for them and far too high for you. If you look at each idea, you notice when
          three providers bet on the same currency, or when a stop loss is further away than you can afford.
        </p>
        <p>
          You also learn. Whoever reads reasons and results for some months can judge an idea without help, and that
          isn't something a copied trade teaches.
        </p>
      </>,
    ],
  ],
  summary:
    "Vornacle informs you, and you act. If you look for a service that trades for you while you look away, Vornacle isn't it. If you want ideas with a record that you can check, it is made for you.",
  questions: [
    [
      "Is Vornacle a copy trading platform?",
      "No. It is a marketplace for trading signals. You read an idea, decide about it, and place the trade yourself.",
    ],
    [
      "What is the difference between Vornacle and copy trading?",
      "Copy trading repeats another person's trades in your account automatically. On Vornacle you see the idea first, and nothing happens unless you act.",
    ],
    [
      "Does Vornacle execute trades for users?",
      "No, Vornacle is no broker. The optional add-on for MetaTrader 5 only tries the connection so far, and nobody needs it to follow signals.",
    ],
    [
      "Is Vornacle automated trading?",
      "No. Signals are written by people for people. What is automatic is the record: Vornacle follows the price and notes how each signal ends.",
    ],
  ],
  related: ["what-is-vornacle", "how-signals-work", "provider-verification"],
};
