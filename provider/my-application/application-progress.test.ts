/*
 * Pins how an application's fields turn into progress steps, checklist marks and a tier name.
 */
import { expect, it } from "vitest";
import { progressOf, requirementsOf, tierName } from "./application-progress";

/**
 * Drops the texts, so rewording a step breaks no test, while reordering the steps can.
 */
const done = (steps: [text: string, isDone: boolean][]) => steps.map(([, isDone]) => isDone);

// The second row shows that a review date alone puts a pending application under review.
it.each([
  ["pending", null, [], [true, false, false, false]],
  ["pending", "2026-03-01", ["a"], [true, true, true, false]],
  ["more_info", null, null, [true, false, true, false]],
  ["rejected", "2026-03-01", null, [true, false, true, true]],
])("a %s application, reviewed %s, with documents %j, has come to %j", (status, reviewed_at, documents_url, steps) =>
  expect(done(progressOf({ status, reviewed_at, documents_url }))).toEqual(steps),
);

it("asks for answers of more than twenty characters", () => {
  // One answer sits exactly on the limit and one just above it.
  const application = { experience: "x".repeat(20), strategy: "x".repeat(21), documents_url: null };
  expect(done(requirementsOf(application))).toEqual([false, true, false]);
});

it.each([
  ["gold", "Gold"],
  ["", "Basic"],
  [null, "Basic"],
])("calls the tier %j %s", (tier, name) => expect(tierName(tier)).toBe(name));
