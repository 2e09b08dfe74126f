/*
 * Argues for open records: it shows what goes wrong in closed groups, then who sees which part of
 * a signal, then what a provider may still change. The argument rests on a line between the
 * outcome of a signal, open to everybody, and the levels of a premium one, kept for subscribers.
 * It is one static object of text, and visibility isn't decided here.
 */
import { Points, TitledPoints } from "~/site/content/text-blocks";
import type { Explainer } from "./explainer-page";

/**
 * The list of permitted changes follows the life of a signal, so its order matters: waiting, live,
 * closed, with fewer changes possible at each step. A waiting signal may be removed, a live one
 * may only be closed at the market price, and a closed one stays as it is. The takeaways and the
 * first question repeat the part about live signals, and the second question repeats who sees
 * premium levels; a new rule has to reach all of these places.
 */
export const whySignalsArePublic: Explainer = {
  slug: "why-signals-are-public",
  description:
    "A record is worth something only if nobody can tidy it up. That is why signals on Vornacle stay where everybody can see how they ended.",
  takeaways: [
    "A signal that has gone live can't be deleted, whoever published it.",
    "Everybody sees how premium signals end, too. Only their levels are for subscribers.",
    "Openness protects followers, and it helps honest providers stand out.",
  ],
  sections: [
    [
      "The Problem with Closed Groups",
      <p key="problem">
        In a private chat a provider can remove a bad call a minute after it failed. Newcomers then scroll through a
        list of wins. Nobody has lied in so many words, and still nobody can tell how good the provider is.
      </p>,
    ],
    [
      "What Everybody Sees",
      <div key="seen" className="grid gap-6 sm:grid-cols-2">
        <TitledPoints
          title="Open to all"
          mark="✓"
          items={[
            "that a signal exists, and when it was published",
            "whether it won, lost or ended at break-even",
            "with a free account, free signals with their levels and their analysis",
          ]}
        />
        <TitledPoints
          title="For subscribers of the provider"
          items={["entry, stop loss and targets of premium signals", "the analysis behind them"]}
        />
      </div>,
    ],
    [
      "What Providers Can Still Change",
      <Points
        key="change"
        items={[
          "A waiting signal can be changed, cancelled or removed, because nobody has traded it yet. Followers are told.",
          "Once it is live, its levels stand as they are.",
          "A live signal can be closed early, at the market price of that moment.",
          "Once it has closed, nothing about it changes any more.",
        ]}
      />,
    ],
  ],
  summary:
    "We show losses because a record without them is advertising. Providers who accept that have nothing to hide, and you can compare them on equal terms.",
  questions: [
    [
      "Can a provider delete a losing signal?",
      "No. As soon as a signal has gone live it can only be closed, and it stays in the record with its result.",
    ],
    [
      "Why are some signals locked?",
      "Providers can mark signals as premium. Their levels are what subscribers of that provider pay for. That the signal exists and how it ended is visible to everybody.",
    ],
    [
      "Are my own trades public?",
      "No. Your journal is yours alone. Whether your profile shows which signals you track is a switch in your privacy settings, and it is off at first.",
    ],
  ],
  related: ["provider-verification", "how-signals-work", "is-vornacle-legit"],
};
