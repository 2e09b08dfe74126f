/*
 * Supplies the article on judging providers and single signals as one object for the article page.
 * The body runs from the figures of a record, through warning and good signs, to questions about
 * one signal. It holds no title or reading time: the page looks these up in the article list by
 * the slug. The body is built once, when the module loads, so it can't depend on props or state.
 */
import { ContentSection } from "~/site/content/content-page";
import { CardGrid, Points, TitledPoints } from "~/site/content/text-blocks";
import type { Article } from "./article-page";

/**
 * The examples on the win rate can be checked by counting in units of risk, costs left aside. With
 * a target twice as far away as the stop, 40 wins in 100 trades bring 80 and 60 losses cost 60,
 * which leaves 20. With a stop five times as far away as the target, 80 wins bring 80 and 20
 * losses cost 100, so 20 are lost. Without steps the article gets no how-to data, and without an
 * emoji of its own it shows the one on its card.
 */
export const analyzingSignals: Article = {
  slug: "analyzing-signals",
  description:
    "What the figures of a provider tell you, which signs should make you careful, and how to read a single signal.",
  body: (
    <>
      <ContentSection
        title="Key Performance Metrics"
        lead="No figure stands alone. Read them together, and always beside the number of trades behind them."
      >
        <CardGrid
          cards={[
            [
              "Win Rate",
              "The share of closed trades that won. With a target twice as far away as the stop, 40% can be good. With tiny targets and a distant stop, 80% can still lose money.",
            ],
            [
              "Profit Factor",
              "All profits divided by all losses. Below 1 the method loses money. Vornacle asks applicants for at least 1.5 in their trading history.",
            ],
            [
              "Maximum Drawdown",
              "The deepest fall from a high point. Ask yourself whether you would have kept going. A provider's profit chart shows such stretches.",
            ],
            [
              "Average Trade Duration",
              "How long trades stay open. It tells you whether you can follow at all: an idea for the next ten minutes is over before most people have read it.",
            ],
          ]}
        />
      </ContentSection>
      <ContentSection title="Evaluating Signal Providers">
        <div className="grid gap-6 sm:grid-cols-2">
          <TitledPoints
            title="Red Flags to Avoid"
            mark="✕"
            items={[
              "a promise of profits, or of a monthly return",
              "a perfect record from a handful of signals",
              "stops so far away that one loss eats ten wins",
              "several new signals right after a loss",
              "pressure to subscribe today",
            ]}
          />
          <TitledPoints
            title="Green Flags to Look For"
            mark="✓"
            items={[
              "a long record with wins and losses",
              "losses of about the same size",
              "reasons that you can follow",
              "answers to questions, in bad weeks too",
              "one style, kept up over months",
            ]}
          />
        </div>
      </ContentSection>
      <ContentSection title="Reading a Signal">
        <p>Take half a minute for these questions before you act on one:</p>
        <Points
          items={[
            "Has the price come too far already? The signal shows where it stands between entry and target.",
            "How far away is the stop, and what would it cost you at your position size?",
            "Is the first target at least as far away as the stop?",
            "Do you understand the reason, or do you only trust the name?",
            "Do you hold something that moves with it? Then your risk is larger than it looks.",
            "Is important news due that could jump over the stop?",
          ]}
        />
        <p>If one of the answers bothers you, skip the signal. There will be another.</p>
      </ContentSection>
    </>
  ),
  related: ["risk-management", "signal-tracking", "trade-journal"],
};
