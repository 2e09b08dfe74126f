/*
 * Holds the questions and answers of the about page, as plain data without markup.
 */
import type { Question } from "~/core/structured-data";

/**
 * Each entry is a pair, the question first and its answer second. The page shows the list and also
 * passes it to `questionsData`, so an edit reaches readers and search engines together.
 */
export const aboutQuestions: Question[] = [
  [
    "What is Vornacle?",
    "A marketplace for trading signals that supports your decisions. It is no copy trading: you see ideas and their results, and decide yourself.",
  ],
  ["Who built Vornacle?", "A distributed team of people who trade and people who write software."],
  [
    "How is Vornacle different from Telegram signal groups?",
    "Signals on Vornacle are followed against the market, and once they are live nobody can delete them. In a chat group a lost trade can vanish with one tap.",
  ],
  [
    "How does Vornacle make money?",
    "From memberships, and from a share of what subscribers pay to providers. We don't sell data, show no ads and take no money for places in the ranking.",
  ],
];
