import { asWords } from "~/ui/format/capitalized";

const phrases: Record<string, string> = {
  tp_hit: "Take profit hit",
  sl_hit: "Stop loss hit",
  manual_break_even: "Closed at break-even by the provider",
};

/** What the status engine or the provider stored about a close, as people say it. */
export const closingWords = (stored: string): string => phrases[stored] ?? asWords(stored);
