/*
 * Checks which events count towards a variant, and that rates are made from events, so one person
 * can exceed 100 percent.
 */
import { expect, it } from "vitest";
import { variantMetrics } from "./paywall-metrics";

it("counts events of those who were assigned, not people", () => {
  const assignments = [
    { id: "a", variant: "blur", device_type: null },
    { id: "b", variant: "other", device_type: "mobile" },
  ];
  // Three of these must not count for "blur": the type "seen", the impression of b, who has
  // another variant, and the event whose assignment isn't in the list.
  const events = [
    ...Array(4).fill(["a", "impression"]),
    ["a", "cta_click"],
    ["a", "subscription_completed"],
    ["a", "subscription_completed"],
    ["a", "seen"],
    ["b", "impression"],
    ["assigned before", "impression"],
  ].map(([assignment_id, event_type]) => ({ assignment_id, event_type }));
  const [blur, hardLock] = variantMetrics(assignments, events);
  // One click on 4 impressions makes 25, and 2 completions by 1 user make 200. The device of a is
  // null and counts as desktop.
  expect(blur).toEqual({
    variant: "blur",
    totalUsers: 1,
    impressions: 4,
    ctaClicks: 1,
    subscriptionsCompleted: 2,
    clickThroughRate: 25,
    conversionRate: 200,
    devices: { mobile: 0, desktop: 1 },
  });
  expect(hardLock).toMatchObject({ variant: "hard_lock", totalUsers: 0, clickThroughRate: 0, conversionRate: 0 });
});
