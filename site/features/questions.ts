/*
 * Keeps the answers about free features, copy trading, result checks and phone use as plain data,
 * typed by the structured data module.
 */
import type { Question } from "~/core/structured-data";

/**
 * The place within a pair carries the meaning: question first, answer second. Both are strings, so
 * a swapped pair is easy to miss.
 */
export const featureQuestions: Question[] = [
  [
    "Which features are free on Vornacle?",
    "Browsing and following providers, their free signals with all levels, basic alerts, the journal, the community and the calculators. Paid plans add tools for acting on signals.",
  ],
  [
    "Does Vornacle offer copy trading or auto-execution?",
    "No. You place your trades yourself. The add-on for MetaTrader 5 only tries the connection so far.",
  ],
  [
    "How are provider results verified?",
    "Every signal is followed against the market price and closes at its own levels. The figures on a profile are made of these results, and providers can't edit them.",
  ],
  [
    "Can I use Vornacle on my phone?",
    "Yes. The website works in every current phone browser and can be put on the home screen, and there is an app for Android.",
  ],
];
