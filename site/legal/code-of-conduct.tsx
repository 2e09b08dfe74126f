/*
 * Sets out what signal providers agree to, as cards between a short introduction and a contact
 * line. The wording of the cards sits in one constant array and the component maps over it, so a
 * new principle is a new entry and needs no new markup. Array order is page order. The component
 * keeps no state and takes no props. It returns a bare fragment without a top heading, so the
 * spacing between the blocks and the page's title are left to whatever it is placed in.
 */
import { legalEmail } from "~/core/settings";
import { Points } from "~/site/content/text-blocks";
import { Card } from "~/ui/card";
import { MailLink } from "./legal-page";

/**
 * The texts of one card. No field is optional, so the compiler turns down an incomplete entry and
 * the markup needs no fallback for a missing part.
 */
interface Principle {
  /**
   * Used twice: as the React key and, behind the prefix "principle-", as the card's id. It has to
   * be unique in the array and free of spaces. "risk-discipline" gives the id
   * "principle-risk-discipline", so a link ending in "#principle-risk-discipline" jumps to that
   * card and stops doing so once the slug is changed.
   */
  slug: string;
  title: string;
  /**
   * A tuple, not a list of any length: a card with two or four commitments doesn't compile. They
   * follow the words "Providers agree to:", so each has to read as the end of that sentence.
   */
  commitments: [string, string, string];
  /**
   * Printed right after the bold label "Principle:", which is why the text doesn't bring a label
   * of its own.
   */
  principle: string;
  /**
   * Printed after the bold "Why this matters:", as the card's last paragraph.
   */
  reason: string;
}

/**
 * The type annotation is needed: without it the commitments would be inferred as plain string
 * arrays, and their number would go unchecked. Some sentences describe how the product behaves,
 * for example that a triggered signal can't be deleted, so they have to change together with that
 * behavior.
 */
const principles: Principle[] = [
  {
    slug: "performance-transparency",
    title: "Performance Transparency",
    commitments: [
      "Publish every trade idea before its outcome is known",
      "Leave losing signals in the record",
      "Show no results that can't be checked",
    ],
    principle: "The record speaks, and it speaks in full.",
    reason:
      "Followers choose by the record. A signal that has been triggered can't be deleted on Vornacle, so that the figures mean the same for everybody.",
  },
  {
    slug: "risk-discipline",
    title: "Risk Discipline",
    commitments: [
      "Give every signal a stop loss and a first target",
      "Say honestly how risky an idea is",
      "Never raise the risk to win back a loss",
    ],
    principle: "Protecting capital comes before making a profit.",
    reason:
      "Many people may act on one signal. A single reckless idea can undo months of good ones in all their accounts at once.",
  },
  {
    slug: "honest-representation",
    title: "Honest Representation",
    commitments: [
      "Promise no profits and no certainty",
      "Tell the truth about experience and results",
      "Use no invented reviews, followers or screenshots",
    ],
    principle: "Say what you know, and say what you don't.",
    reason:
      "Nobody can know how a trade ends. Whoever claims to takes away the followers' chance to decide for themselves.",
  },
  {
    slug: "fair-subscriber-treatment",
    title: "Fair Subscriber Treatment",
    commitments: [
      "Deliver what the subscription promises, for as long as it is paid",
      "Tell subscribers early about breaks and changes of style",
      "Answer questions with respect, in bad weeks too",
    ],
    principle: "A subscriber pays for work, not for luck.",
    reason:
      "People forgive a losing month more easily than silence. Those who are treated fairly stay long enough to judge the work.",
  },
  {
    slug: "platform-integrity",
    title: "Platform Integrity",
    commitments: [
      "Keep one provider account, and keep it to oneself",
      "Publish only own ideas, not those of others",
      "Manipulate neither figures nor followers nor reviews",
    ],
    principle: "Every place in the ranking is earned.",
    reason:
      "A ranking helps only as long as nobody can buy or fake a place in it. One false record costs all honest ones trust.",
  },
  {
    slug: "accountability-recovery",
    title: "Accountability & Recovery",
    commitments: [
      "Own up to mistakes and explain them",
      "Work with us when a report is looked into",
      "Use a break or a warning to get back to a sound method",
    ],
    principle: "A mistake is a step, not the end.",
    reason:
      "Everybody has losing streaks. What followers need to see is how a provider deals with one, and that there is a way back.",
  },
  {
    slug: "a-system-not-a-judgment",
    title: "A System, Not a Judgment",
    commitments: [
      "Accept that the same rules hold for all providers",
      "Take a lower rank as information, not as a punishment",
      "Appeal against a decision instead of working around it",
    ],
    principle: "Rules look at conduct and results, not at persons.",
    reason:
      "Whoever knows what is measured can plan by it. That is fairer than favors, and it works for newcomers, too.",
  },
];

/**
 * The scroll margin on the cards keeps a title clear of the window's top edge when somebody
 * arrives by a link to its id. The contact link is given its own words, so it shows "Contact our
 * team" and not the address. What a provider can lose for a breach (reach, the right to publish,
 * the account) is also written in clause 6 of the terms, and the two have to agree.
 */
export const CodeOfConduct = () => (
  <>
    <div className="flex flex-col gap-3">
      <p>
        People on Vornacle put their own money behind ideas that others publish. This code says what every signal
        provider agrees to in return.
      </p>
      <p>
        It is short on purpose. Whoever breaks it can lose reach, the right to publish or the account, depending on how
        serious it was and on whether it happened before.
      </p>
    </div>
    {principles.map(({ slug, title, commitments, principle, reason }) => (
      <Card key={slug} id={`principle-${slug}`} className="scroll-mt-16 p-5 text-sm leading-relaxed sm:p-6">
        <h2 className="text-lg font-bold tracking-tight text-foreground">{title}</h2>
        <p className="mt-3 mb-2 font-semibold text-foreground">Providers agree to:</p>
        <Points items={commitments} className="text-muted-foreground" />
        <p className="mt-4 text-foreground">
          <strong>Principle:</strong> {principle}
        </p>
        <p className="mt-2 text-muted-foreground">
          <strong className="text-foreground">Why this matters:</strong> {reason}
        </p>
      </Card>
    ))}
    <p>
      Questions about this code, or something to report? <MailLink to={legalEmail}>Contact our team</MailLink>
    </p>
  </>
);
