/** Numbers that give no level away: in names, times of day and ratios, and those before a unit. */
const harmless = [
  String.raw`(?<!\p{L})(?!(?:sl|tp)\d\d)\p{L}+\d{1,3}(?![.,'’]?\d)`, // US500, H4 and TP1, but not SL2350
  String.raw`\d{1,2}:[0-5]\d(?!\d)`,
  String.raw`\d:\d(?:\.\d)?(?![\d.]*\d)`,
  String.raw`\d+(?:[.,]\d+)?[\s-]?(?:%|(?:percent|pips?|times|r|minutes?|min|m|hours?|h|days?|d|weeks?|w|months?|years?|st|nd|rd|th)\b)`,
].join("|");

const figures = new RegExp(String.raw`(?<!\d)(?:(${harmless})|\p{Nd}+(?:[.,٫٬'’]\p{Nd}+)*)`, "giu");

/** Hides the levels in a text from readers who may not know them. A number that could be a level counts as one. */
export const maskPrices = (text: string): string => text.replace(figures, (_, kept?: string) => kept ?? "•••••");
