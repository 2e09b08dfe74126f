import { inOneLine } from "./log";

/** Whatever people have written, a start goes on: what it couldn't bring up to date stays as it is. */
export function tellUnchanged(rows: { row?: string }[]): void {
  for (const { row } of rows) console.warn(inOneLine(`This row stays as it is: ${row}`));
}
