/*
 * Describes how providers are admitted and judged: the check before the first signal, the tiers,
 * the figures that count and the meaning of the badges. The tiers are kept as data in a constant
 * that the article object turns into a definition list while the module loads, so the constant has
 * to be declared first. Everything ends up in one static object; the checks themselves are told
 * here, not carried out.
 */
import { Points, TextLink } from "~/site/content/text-blocks";
import type { Explainer } from "./explainer-page";

/**
 * Pairs of name and text, shown in this order because map keeps it. The name is also the React key
 * of its row, so two tiers can't share one. With "as const" each entry is a fixed pair instead of
 * a string array of any length, which gives the destructuring in map exactly two known parts. The
 * 90 days and the $5,000 are prose and are compared with nothing here.
 */
const tiers = [
  [
    "Provisional Provider",
    "Everybody starts here, for the first 90 days or until $5,000 in gross revenue. Signals are followed and counted from the first day.",
  ],
  [
    "Proven Provider",
    "For providers whose results have held up over time: steady signal quality and drawdowns that stay within bounds.",
  ],
  ["Partner Provider", "By invitation, after a review by our team, for providers with a long and disciplined record."],
] as const;

/**
 * In the list of metrics, "the two results above" points back to the win rate and the average
 * result, so the performance score has to come after both. The score's range of 0 to 100 and its
 * ten neutral signals are stated on the features page as well; change them together. Tier names
 * appear again in the second question, typed by hand, so renaming an entry in tiers doesn't reach
 * it. Verified is the stronger badge in this text: it takes approved documents and admission,
 * while Verified Identity takes the documents alone.
 */
export const providerVerification: Explainer = {
  slug: "provider-verification",
  description:
    "Before somebody may publish signals we look at their trading history. After that, the market checks every signal they publish.",
  takeaways: [
    "Applicants need a public MyFXBook account with at least six months of history.",
    "Every signal is followed against the market price, and its result counts whether it is good or bad.",
    "Payouts need a proof of identity.",
  ],
  sections: [
    [
      "Before the First Signal",
      <>
        <p>
          An application says how somebody trades, in which markets and with how much risk. It links a MyFXBook account,
          to which we get read access only. We look at its age, the number of trades, the profit factor, the win rate
          and the largest drawdown, and whether the size of trades grows after losses.
        </p>
        <p>
          Then somebody from our team reads the application and decides. Applicants can follow its state on their own
          page.
        </p>
      </>,
    ],
    [
      "Provider Tiers Explained",
      <dl key="tiers" className="divide-y rounded-lg border bg-card text-sm leading-relaxed">
        {tiers.map(([name, text]) => (
          <div key={name} className="p-4">
            <dt className="font-semibold text-foreground">{name}</dt>
            <dd className="mt-1">{text}</dd>
          </div>
        ))}
      </dl>,
    ],
    [
      "What Metrics Matter Most",
      <>
        <Points
          items={[
            "Win rate: the share of closed signals that won.",
            "Average result: what a signal brought or cost on average, in percent.",
            "Number of signals: ten good ones may be luck, a hundred hardly are.",
            "Performance score: the two results above in one figure from 0 to 100. It also counts trades that lose while they run, and ten neutral signals, so that short streaks don't win.",
          ]}
        />
        <p>
          Each of these words is explained in the <TextLink to="/glossary/">glossary</TextLink>.
        </p>
      </>,
    ],
    [
      "What the Badges Mean",
      <p key="badges">
        Verified Identity says that our team has approved the documents that prove who a provider is, and Verified that
        it has admitted them, too. Neither says that the next signal will win.
      </p>,
    ],
  ],
  summary:
    "We check people before they publish, and the market checks them afterwards. The record that comes out of it is open to you, so that you don't have to take our word for it.",
  questions: [
    [
      "How are signal providers verified on Vornacle?",
      "With the application we check a linked MyFXBook account, and our team reviews the answers. The Verified badge comes once it has approved a proof of identity, too.",
    ],
    [
      "What are the provider tiers on Vornacle?",
      "Provisional for everybody who starts, Proven after sustained results, and Partner by invitation for the most consistent providers.",
    ],
    [
      "What metrics does Vornacle use to evaluate providers?",
      "The win rate and the average result of their closed signals, and the performance score, which also counts trades that lose while they run. Profiles also show the number of signals and the profit or loss over time.",
    ],
    [
      "Does Vornacle provide automated trading?",
      "No. Providers publish ideas, and you decide which of them to trade, at your own broker.",
    ],
  ],
  related: ["what-are-trading-signals", "how-vornacle-works", "why-signals-are-public", "is-vornacle-legit"],
};
