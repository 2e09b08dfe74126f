/**
 * Finds where a formula begins; a sign with nothing behind it is none. Spreadsheets that separate by semicolons or tabs
 * begin a new cell behind each of them, also inside a quoted field, and a new line behind each line break.
 */
const formula = /(^|[;\t\r\n]"*)(?=[=+\-@].)/gs;

/**
 * A quoted field of a CSV file. An apostrophe keeps what somebody typed from running as a formula where the file is
 * opened. Numbers and percentages can begin with a sign, too, and stay as they are.
 */
export function csvField(value: string): string {
  const isNumber = !Number.isNaN(Number(value.replace(/%$/, "")));
  return `"${(isNumber ? value : value.replace(formula, "$1'")).replaceAll('"', '""')}"`;
}
