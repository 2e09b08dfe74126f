/** Figures that give no level away: in names, times of day, ratios, and what stands before a unit. */
const harmless = [
  String.raw`(?<!\p{L})(?!(?:sl|tp)\d\d)\p{L}+\d{1,3}(?![.,'’]?\d)`, // US500, H4 and TP1, but not SL2350
  String.raw`\d{1,2}:[0-5]\d(?!\d)`,
  String.raw`\d:\d(?:\.\d)?(?![\d.]*\d)`,
  String.raw`\d+(?:[.,]\d+)?[\s-]?(?:%|(?:percent|pips?|times|r|minutes?|min|m|hours?|h|days?|d|weeks?|w|months?|years?|st|nd|rd|th)\b)`,
].join("|");

const figures = new RegExp(String.raw`(?<!\d)(?:(${harmless})|\p{Nd}+(?:[.,٫٬'’]\p{Nd}+)*)`, "giu");

/** A text for readers who may not know the levels: in doubt, a number is one. */
export const maskPrices = (text: string): string => text.replace(figures, (_, kept?: string) => kept ?? "•••••");
