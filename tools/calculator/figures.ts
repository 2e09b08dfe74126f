import { pageLanguage } from "~/ui/format/language";

const formats = new Map<string, Intl.NumberFormat>();

interface FigureFormat {
  isGrouped?: boolean;
  /** The device's own, if undefined. */
  language?: string | undefined;
}

/** Without what a computer adds in the last digits: it reckons 0.57 times 1.085 as a hair less than 0.61845. */
export const withoutNoise = (value: number): number => Math.round(value * 1e5) / 1e5;

/** With so many decimals; halves go up, as anybody reckons who checks it by hand. */
export const rounded = (value: number, decimals = 0): number =>
  Math.round(withoutNoise(value * 10 ** decimals)) / 10 ** decimals;

/**
 * A number with so many decimals. Halves go away from zero, also those that a computer keeps as a hair less: 8.325 is
 * 8.33. What rounds to nothing has no minus.
 */
export function figure(value: number, decimals = 2, format: FigureFormat = {}): string {
  const { isGrouped = true } = format;
  const language = "language" in format ? format.language : pageLanguage;
  const key = `${language} ${decimals} ${isGrouped}`;
  const known =
    formats.get(key) ??
    new Intl.NumberFormat(language, {
      minimumFractionDigits: decimals,
      maximumFractionDigits: decimals,
      useGrouping: isGrouped,
    });
  formats.set(key, known);
  const steps = withoutNoise(value * 10 ** decimals);
  return known.format(Math.abs(steps) < 0.5 ? 0 : steps / 10 ** decimals);
}

/** "$8,979.28"; a minus stands after the sign: "$-85.00". */
export const money = (amount: number, decimals = 2, symbol = "$"): string => symbol + figure(amount, decimals);

/** Without thousands: "10.0000". */
export const plainFigure = (value: number, decimals: number): string => figure(value, decimals, { isGrouped: false });
