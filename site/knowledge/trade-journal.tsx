/*
 * Builds the article on keeping a trade journal as one object that holds both its metadata and its
 * finished page body. Two lists above it carry the text that repeats in a pattern: one turns into
 * a definition list of what to log, the other into a weekly checklist. The checklist feeds two
 * places at once, the `steps` data and the numbered list at the end of the body, so the two can't
 * drift apart.
 */
import { ContentSection } from "~/site/content/content-page";
import { NoteBox, TextLink, TitledPoints } from "~/site/content/text-blocks";
import type { Article } from "./article-page";

/**
 * Pairs of a term and its explanation, drawn as `dt` and `dd` in the section "Log Every Trade".
 * The term is also the React key of its row, so no two pairs may share one. The rows appear in the
 * order given here.
 */
const fields = [
  ["Asset", "What you traded, always written the same way."],
  ["Direction", "Long if you bought, short if you sold."],
  ["Entry/Exit", "The prices that you really got, not those of the signal."],
  ["Position Size", "Without it you can't tell a bad idea from a trade that was too large."],
  ["P&L", "What the trade brought or cost after fees."],
  ["Date/Time", "It shows at which hours you trade well."],
];

/**
 * The order counts, since the numbers come from the position: the first entry becomes "Step 1" in
 * `steps` and "1." in the checklist. Put a new entry where it belongs and both places renumber
 * themselves. The text itself is the React key in the checklist, so each entry has to differ from
 * the others.
 */
const review = [
  "Read all trades of the week, the lost ones first.",
  "Mark every trade that broke one of your rules.",
  "Compare the result of the trades that kept to the plan with that of the others.",
  "Write down one thing that went well, and one that you change.",
  "Look at last week's note: did you keep to it?",
];

/**
 * The object and its JSX are evaluated once, when the module loads, and not on each render. That
 * is why `fields` and `review` have to stand above it: as `const` they can't be read before their
 * own line has run, and the import would throw. It also means that `body` is a ready element and
 * not a component, so hooks can't be called directly in it; anything with state has to be a
 * component of its own placed inside. In the checklist the visible number is hidden from screen
 * readers, which leaves them the plain text of the list item.
 */
export const tradeJournal: Article = {
  slug: "trade-journal",
  description: "A journal turns closed trades into lessons. What to write down, and what to look for once a week.",
  steps: review.map((text, index) => ({ name: `Step ${index + 1}`, text })),
  body: (
    <>
      <NoteBox title="Why Keep a Trade Journal?">
        <p>
          Because memory is kind. It keeps the clever trades and forgets the hasty ones. Signals that you track enter
          the journal of your account by themselves. For all other trades there is a journal that needs no account and
          stays in your browser.
        </p>
        <p className="mt-2">
          <TextLink to="/trade-journal/">Open the Vornacle Trade Journal</TextLink>
        </p>
      </NoteBox>
      <ContentSection title="Log Every Trade" lead="Also the small ones, and those you would rather forget.">
        <dl className="divide-y rounded-lg border bg-card text-sm leading-relaxed">
          {fields.map(([name, text]) => (
            <div key={name} className="gap-4 px-4 py-3 sm:flex">
              <dt className="w-32 shrink-0 font-semibold text-foreground">{name}</dt>
              <dd>{text}</dd>
            </div>
          ))}
        </dl>
      </ContentSection>
      <ContentSection title="Add Notes & Context">
        <p>
          Two sentences on the same day are worth more than a page a week later. In your account's journal, press the
          pencil on a trade.
        </p>
        <TitledPoints
          title="Journal Prompts"
          items={[
            "Why did I take this trade?",
            "Did I follow the signal, or did I change something?",
            "How did I feel when I pressed the button?",
            "What would I do differently?",
          ]}
        />
      </ContentSection>
      <ContentSection title="Use Tags for Organization">
        <p>
          Name a mistake with the same words every time, such as “entered late” or “moved the stop”. In your account's
          journal the field Mistake Category is made for that. After some weeks you see which one costs you the most.
        </p>
      </ContentSection>
      <ContentSection title="Review Performance Metrics">
        <p>
          Above your trades stand your win rate and your profit or loss. Look at them together: more wins with smaller
          profits can leave you with less.
        </p>
      </ContentSection>
      <ContentSection title="Track Performance Over Time">
        <p>
          A single week is mostly luck. Compare months, and wait for some thirty trades before you change your method.
        </p>
        <TitledPoints
          title="Questions to Ask"
          items={[
            "Is my average loss staying the same, or is it growing?",
            "Which provider's signals work for me?",
            "Would fewer trades have brought more?",
          ]}
        />
      </ContentSection>
      <ContentSection title="Identify Patterns & Improve">
        <p>Change one thing at a time. Otherwise you won't know what helped.</p>
        <TitledPoints
          title="Analysis Questions"
          items={[
            "At which hours do I trade well, and at which badly?",
            "Do I do better with long or with short trades?",
            "What do my five worst trades have in common?",
          ]}
        />
      </ContentSection>
      <ContentSection title="Weekly Review Checklist">
        <ol className="flex flex-col gap-3">
          {review.map((text, index) => (
            <li key={text} className="flex gap-3">
              <span aria-hidden className="figure font-semibold text-foreground">
                {index + 1}.
              </span>
              {text}
            </li>
          ))}
        </ol>
        <p>
          A membership adds to the journal: Trader makes a report of it, and Pro analyzes it. See the{" "}
          <TextLink to="/pricing/">plans</TextLink>.
        </p>
      </ContentSection>
    </>
  ),
  related: ["risk-management", "analyzing-signals", "signal-tracking"],
};
