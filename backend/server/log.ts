import { inspect } from "node:util";

const mostCharacters = 2000;

/** Entries from one place that are written within a minute. The others are counted. */
const mostAlike = 10;
const minute = 60_000;

const counted = new Map<string, number>();

/** People choose names and values that errors repeat: none begins a line of its own, or moves the operator's terminal. */
export function inOneLine(text: string): string {
  const cut = text.length > mostCharacters ? `${text.slice(0, mostCharacters)} …` : text;
  return cut.replace(/[\p{Cc}\p{Zl}\p{Zp}]/gu, (sign) => `\\u${sign.charCodeAt(0).toString(16).padStart(4, "0")}`);
}

/** The lines of the code that an error went through. Its message is left out, since people can choose words in it. */
const placesOf = ({ message, stack = "" }: Error): string[] => stack.replace(message, "").match(/^ {4}at .+/gm) ?? [];

function describe(error: Error): string {
  const { name, message, cause } = error;
  const facts = Object.keys(error).length > 0 ? [inspect({ ...error }, { maxStringLength: mostCharacters })] : [];
  const reason = cause instanceof Error ? [`because of ${describe(cause)}`] : [];
  return [inOneLine(`${name}: ${message}`), ...placesOf(error), ...facts, ...reason].join("\n");
}

/** Everything that a request can bring into the log goes this way: whoever sends many can neither fill nor forge it. */
export function log(area: string, what: unknown, kind: "error" | "warn" = "error"): void {
  const write = (text: string) => console[kind](`[${area}] ${text}`);
  const place = JSON.stringify([area, kind, what instanceof Error && placesOf(what)]);
  const count = (counted.get(place) ?? 0) + 1;
  counted.set(place, count);
  if (count <= mostAlike)
    write(what instanceof Error ? describe(what) : inOneLine(typeof what === "string" ? what : inspect(what)));
  if (count > 1) return;
  setTimeout(() => {
    const more = (counted.get(place) ?? 0) - mostAlike;
    counted.delete(place);
    if (more > 0) write(`${more} more of the kind within a minute`);
  }, minute).unref();
}
