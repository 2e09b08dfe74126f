/*
 * Holds the questions of the download page as data, which DownloadPage hands to AnsweredQuestions.
 */
import type { Question } from "~/core/structured-data";

/**
 * Each pair is the question, then its answer. The one about push notifications must agree with
 * isComing in the page's reasons.
 */
export const questions: Question[] = [
  [
    "Is Vornacle available on the App Store or Google Play?",
    "Not yet. Vornacle installs straight from your browser, without a store. On Android you can also download the app from this page.",
  ],
  [
    "Will I get push notifications?",
    "Not yet. Until then, the app's bell and emails tell you of signals, of news from your providers and of the state of your trades. In your alert settings you choose which.",
  ],
  [
    "Does Vornacle work offline?",
    "When the connection drops, your dashboard and what you read last stay on the screen. Live signals and prices need a connection.",
  ],
];
