/*
 * Checks which message a typed address gets, and that spaces around it do no harm.
 */
import { expect, it } from "vitest";
import { addressFault } from "./subscribe";

// The third address has 250 + 7 = 257 characters: well formed, but over 255. The fourth is too
// long as well, yet its format is reported first.
it.each([
  [" reader@vornacle.test ", null],
  ["reader@", "Please enter a valid email"],
  [`${"a".repeat(250)}@b.test`, expect.stringContaining("255")],
  ["a".repeat(300), "Please enter a valid email"],
])("says of %j: %s", (typed, fault) => expect(addressFault(typed)).toEqual(fault));
