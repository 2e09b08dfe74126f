/** How a spreadsheet tells a formula from a text. A sign alone is none. */
const formula = /^[=+\-@\t\r\n]./s;

/**
 * A quoted field of a CSV file. What somebody typed must not run as a formula where the file is opened: an apostrophe
 * makes a text of it. Numbers and percentages begin with a sign, too, and stay as they are.
 */
export function csvField(value: string): string {
  const isFormula = formula.test(value) && Number.isNaN(Number(value.replace(/%$/, "")));
  return `"${isFormula ? "'" : ""}${value.replaceAll('"', '""')}"`;
}
