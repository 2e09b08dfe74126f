/*
 * Supplies the beginner's article, from opening an account to the first trade. One list of steps
 * feeds two outputs: the numbered sections on the page and the shorter how-to data for search
 * engines. Tips appear on the page alone.
 */
import { TitledPoints } from "~/site/content/text-blocks";
import { type Article, ArticleStep } from "./article-page";

/**
 * The order is the numbering, and the name is both heading and React key, so names must differ.
 * The tip on win rates holds up in numbers: 90% of ten signals is 9 wins, and one more loss makes
 * it 9 of 11, or 82%. At 110 wins in 200, one more loss barely moves the 55%.
 */
const steps = [
  {
    name: "Create Your Account",
    text: "Press Get Started, choose an e-mail address and a password, and open the link that we send you. An account costs nothing and needs no card.",
    tips: ["Take a password that you use nowhere else.", "No mail after some minutes? Look into the spam folder, too."],
  },
  {
    name: "Complete Your Profile",
    text: "Pick a handle, and say which markets you are interested in. That decides which signals and providers you see first, and you can change it later.",
    tips: [
      "A picture and a few words help when you want to talk to others.",
      "Under Settings, Privacy, you decide what other members see of you.",
    ],
  },
  {
    name: "Explore Signal Providers",
    text: "Open Providers in the menu and compare the win rate, the average result and the number of signals. Then open a profile and read the closed signals, the lost ones as well.",
    tips: [
      "A win rate of 90% from ten signals says less than one of 55% from two hundred.",
      "Look for a style that fits your day: somebody who trades within minutes is no use to you while you are at work.",
    ],
  },
  {
    name: "Follow Your First Provider",
    text: "Press Follow on the profile. New signals now come up under Following, and you get an alert for each of them. Following is free, and the same button ends it.",
    tips: [
      "Begin with one or two providers, so that you can still read everything.",
      "Under Alerts you choose what you are told about.",
    ],
  },
  {
    name: "Make Your First Trade",
    text: "Open a signal that convinces you, work out the position size from its stop loss, and place the order at your broker with stop and target. Then press Track, so that the result enters your journal.",
    tips: [
      "Use a demo account until the steps come by themselves.",
      "Risk 1% of your account or less on a single trade.",
      "If the price has already come most of the way, let this one go.",
    ],
  },
];

/**
 * The steps are reduced to name and text because the metadata copies every field it is given, and
 * the tips would otherwise end up in the structured data. The description says "five steps" in
 * words, so it has to change with the list.
 */
export const gettingStarted: Article = {
  slug: "getting-started",
  description: "From a new account to the first signal you act on, in five steps.",
  steps: steps.map(({ name, text }) => ({ name, text })),
  body: steps.map(({ name, text, tips }, index) => (
    <ArticleStep key={name} number={index + 1} title={name} text={text}>
      <TitledPoints title="Pro Tips" items={tips} className="rounded-lg border bg-card p-4" />
    </ArticleStep>
  )),
  related: ["risk-management", "analyzing-signals", "signal-tracking"],
};
