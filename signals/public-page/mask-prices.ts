/** Figures that give no level away: times of day, ratios, and what stands before a unit. */
const harmless = [
  String.raw`\d{1,2}:[0-5]\d(?!\d)`,
  String.raw`\d:\d(?:\.\d)?(?![\d.]*\d)`,
  String.raw`\d+(?:[.,]\d+)?[\s-]?(?:%|(?:percent|pips?|times|r|minutes?|min|m|hours?|h|days?|d|weeks?|w|months?|years?|st|nd|rd|th)\b)`,
].join("|");

// Digits behind a letter belong to a name: US500, TP1, H4.
const figures = new RegExp(String.raw`(?<![\p{L}\d])(?:(${harmless})|\d+(?:[.,'’]\d+)*)`, "giu");

/** A text for readers who may not know the levels: in doubt, a number is one. */
export const maskPrices = (text: string): string => text.replace(figures, (_, kept?: string) => kept ?? "•••••");
