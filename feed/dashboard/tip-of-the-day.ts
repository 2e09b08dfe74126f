/**
 * Gives one tip for each day of the year, going through the list in order and starting over at its
 * end.
 */
const tips = [
  "Always check the risk-to-reward ratio before entering a trade. A minimum 1:2 R:R helps maintain profitability even with a 50% win rate.",
  "Don't chase signals that have already moved significantly from entry. Wait for the next setup instead.",
  "Use stop losses on every trade. The most successful traders prioritize capital preservation.",
  "Diversify across signal providers to reduce dependency on any single strategy.",
  "Track your trades in a journal. Patterns in your wins and losses will improve your decision-making.",
  "Never risk more than 1-2% of your portfolio on a single trade.",
  "Signals are suggestions, not guarantees. Always do your own analysis before executing.",
];

const day = 86_400_000;

/** Counted from the last day of the previous year, in whole days of 24 hours. */
export function tipOfTheDay(now = new Date()): string {
  // Day 0 of January is 31 December, so noon on 1 January is 1.5 days on and gives 1, the second
  // tip. On 7 January, 7 % 7 is 0 and the first tip shows.
  const number = Math.floor((now.getTime() - new Date(now.getFullYear(), 0, 0).getTime()) / day);
  return tips[number % tips.length] ?? "";
}
