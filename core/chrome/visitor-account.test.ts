/*
 * Checks where the initials come from: the words of the name, else the e-mail's first two letters,
 * else "U".
 */
import { expect, it } from "vitest";
import { visitorAccount } from "./visitor-account";

// The doubled space in the first name must not count as a word.
it.each([
  [{ full_name: "ana maria  silva" }, "ana@x.test", "AMS"],
  [{ full_name: "" }, "ana@x.test", "AN"],
  [{}, undefined, "U"],
])("%j with the e-mail %s has the initials %s", (user_metadata, email, initials) =>
  expect(visitorAccount({ user_metadata, email }).initials).toBe(initials),
);
