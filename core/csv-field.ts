/**
 * Where a formula begins: a sign alone is none. Spreadsheets that separate by semicolons or tabs open a cell behind each of
 * them, and a line behind each line break, for they see no quotes in the middle of a cell.
 */
const formula = /(^|[;\t\r\n]"*)(?=[=+\-@].)/gs;

/**
 * A quoted field of a CSV file. What somebody typed must not run as a formula where the file is opened: an apostrophe
 * makes a text of it. Numbers and percentages begin with a sign, too, and stay as they are.
 */
export function csvField(value: string): string {
  const isNumber = !Number.isNaN(Number(value.replace(/%$/, "")));
  return `"${(isNumber ? value : value.replace(formula, "$1'")).replaceAll('"', '""')}"`;
}
