/*
 * Checks `isDismissed` against a fixed clock, which makes the edge of the 30 days testable to the
 * millisecond.
 */
import { expect, it } from "vitest";
import { isDismissed } from "./risk-notice";

const day = 86_400_000;
const now = 1_800_000_000_000;

// Exactly 30 days is already too old, since the age must be below the limit.
it.each([
  ["nothing", null, false],
  ["letters", "yes", false],
  ["29 days ago", String(now - 29 * day), true],
  ["30 days ago", String(now - 30 * day), false],
  ["digits, then more", `${now - day}ms`, true],
  ["a time to come", String(now + 40 * day), true],
  ["no finite number", "9".repeat(400), false],
])("stored: %s", (_what, stored, dismissed) => expect(isDismissed(stored, now)).toBe(dismissed));
