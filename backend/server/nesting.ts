import { Refusal } from "./http";

/**
 * Writing JSON with some 4000 levels exhausts the stack. With some 5000 the embedded database answers as if all was
 * well, and no statement works after that.
 */
const mostLevels = 1000;

/** How many lists and objects lie within each other at the deepest place. Brackets in quoted texts don't count. */
function nestingOf(json: string): number {
  let depth = 0;
  let deepest = 0;
  let isQuoted = false;
  for (let at = 0; at < json.length; at++) {
    const sign = json[at];
    if (sign === '"') isQuoted = !isQuoted;
    else if (isQuoted) at += sign === "\\" ? 1 : 0;
    else if (sign === "[" || sign === "{") deepest = Math.max(deepest, ++depth);
    else if (sign === "]" || sign === "}") depth--;
  }
  return deepest;
}

/** Refuses JSON with too many levels for the database and for the code that writes it. */
export function refuseTooDeep(json: string): void {
  if (json.length <= mostLevels || nestingOf(json) <= mostLevels) return;
  throw new Refusal(400, `A value holds more than ${mostLevels} levels`, "54001");
}
