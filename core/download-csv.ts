import { csvField } from "./csv-field";
import { downloadGeneratedFile } from "./download-generated-file";

/**
 * The text of a CSV file; the first line holds the heads. Values are quoted where they have to be, and always in the
 * columns whose heads `quoted` names.
 */
export function csvText(lines: string[][], quoted: string[] = []): string {
  const isQuoted = lines[0]?.map((head) => quoted.includes(head));
  return lines
    .map((line, at) => line.map((value, column) => (at > 0 && isQuoted?.[column] ? csvField : field)(value)).join(","))
    .join("\n");
}

function field(value: string): string {
  const quoted = csvField(value);
  return quoted === `"${value}"` && !/[,;\t\r\n]/.test(value) ? value : quoted;
}

/** Hands a table to the browser as a download. */
export const downloadCsv = (fileName: string, lines: string[][], quoted?: string[]): void =>
  downloadGeneratedFile(csvText(lines, quoted), fileName, "text/csv;charset=utf-8");
