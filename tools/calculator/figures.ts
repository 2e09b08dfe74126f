import { pageLanguage } from "~/ui/format/language";

const formats = new Map<string, Intl.NumberFormat>();

interface FigureFormat {
  isGrouped?: boolean;
  /** If this is undefined, the device's language is used. */
  language?: string | undefined;
}

/** Rounds off the errors of floating-point numbers: 0.57 times 1.085 is computed as a little less than 0.61845. */
export const withoutNoise = (value: number): number => Math.round(value * 1e5) / 1e5;

/** Rounds to so many decimals. Halves go up, as people expect who check the result by hand. */
export const rounded = (value: number, decimals = 0): number =>
  Math.round(withoutNoise(value * 10 ** decimals)) / 10 ** decimals;

/**
 * Writes a number with so many decimals. Halves are rounded away from zero, also those that the computer holds as a
 * little less: 8.325 becomes 8.33. A number that rounds to 0 has no minus.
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

/** Writes "$8,979.28", and negative amounts as "$-85.00". */
export const money = (amount: number, decimals = 2, symbol = "$"): string => symbol + figure(amount, decimals);

/** Has no separators between thousands: "10.0000". */
export const plainFigure = (value: number, decimals: number): string => figure(value, decimals, { isGrouped: false });
