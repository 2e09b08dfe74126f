const plain = /^(?:\d+[.,]?\d*|[.,]\d+)$/;
/** Thousands that are all separated by the same sign, with another sign before the decimals. */
const grouped = /^[1-9]\d{0,2}([.,'’\s])\d{3}(?:\1\d{3})*(?:(?!\1)[.,]\d*)?$/;
/** A text like "1,250", which means 1250 in one country and 1.25 in the next. */
const ambiguous = /^[1-9]\d{0,2},\d{3}$/;

/**
 * What a number means that was typed or pasted, with a decimal point or comma: null for an empty text, not a number for
 * one that can't be read or has two meanings. A point alone is always a decimal one, as on every page.
 */
export function typedNumber(text: string): number | null {
  const typed = text.trim();
  if (typed === "") return null;
  const [sign, digits] = /^[-−]/.test(typed) ? [-1, typed.slice(1)] : [1, typed];
  if (ambiguous.test(digits)) return Number.NaN;
  if (plain.test(digits)) return sign * Number(digits.replace(",", "."));
  const separator = grouped.exec(digits)?.[1];
  return separator ? sign * Number(digits.replaceAll(separator, "").replace(",", ".")) : Number.NaN;
}

/** The number for a calculator: a text that can't be read counts as 0. */
export const numberIn = (text: string): number => typedNumber(text) || 0;

/** The text of an amount of money, which has no thousandths: "4,000" has one meaning there. */
export const asAmount = (text: string): string => (ambiguous.test(text.trim()) ? text.replace(",", "") : text);

export const amountIn = (text: string): number => numberIn(asAmount(text));

export const isUnclear = (text: string): boolean => Number.isNaN(typedNumber(text));

/** Stands under a field whose text `typedNumber` refuses. */
export const unclearNumber = "Not a clear number. Write it like 1250 or 1.25";
