/*
 * Checks the first message given for null, for the largest allowed number, for one more and for a
 * fraction.
 */
import { expect, it } from "vitest";
import { mostOf } from "./most-of";

it.each([
  [null, undefined],
  [2_147_483_647, undefined],
  [2_147_483_648, "At most 2,147,483,647 uses"],
  [1.5, "Enter a whole number"],
])("%s uses: %s", (typed, fault) => expect(mostOf("uses").safeParse(typed).error?.issues[0]?.message).toBe(fault));
