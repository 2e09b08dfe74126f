/*
 * Checks how flags change an item's status, which items a choice keeps, and how chosen days are
 * worded. Dates are built from local parts, so the expected days don't depend on the time zone of
 * the machine.
 */
import { expect, it } from "vitest";
import { type ContentChoice, chosenItems, daysText } from "./content-choice";
import { type ContentItem, withStandings } from "./content-items";

const item = (id: string, changes: Partial<ContentItem> = {}): ContentItem => ({
  id,
  content: `About ${id}`,
  author: "Kim Lee",
  author_id: null,
  date: new Date(2027, 0, 3, 12).toISOString(),
  status: "approved",
  reports: 0,
  type: "forum_posts",
  ...changes,
});

// Flags are listed oldest first. In "rejected approved" the approval has no standing, so the
// rejection before it still decides and the item is removed.
it.each<[flags: string, status: ContentItem["status"], standing: ContentItem["status"]]>([
  ["", "approved", "approved"],
  ["approved", "removed", "removed"],
  ["pending", "removed", "pending"],
  ["rejected approved", "approved", "removed"],
  ["rejected pending_review approved", "approved", "pending"],
  ["pending rejected", "approved", "removed"],
])("flags %j make of what is %s something %s", (flags, status, standing) => {
  // Splitting an empty string gives one empty part, which the filter drops, so the first case has
  // no flags.
  const own = flags.split(" ").filter(Boolean);
  // The last flag belongs to another item and must neither count nor decide.
  const [judged] = withStandings(
    [item("a", { status })],
    [...own.map((flag) => ({ content_id: "a", status: flag })), { content_id: "b", status: "rejected" }],
  );
  expect(judged).toMatchObject({ status: standing, reports: own.length });
});

/**
 * Gold and silver lie on the first and last millisecond of January 3, oil and gas just outside it.
 */
const items = [
  item("gold", { date: new Date(2027, 0, 3).toISOString() }),
  item("silver", { date: new Date(2027, 0, 3, 23, 59, 59, 999).toISOString(), status: "pending" }),
  item("oil", { date: new Date(2027, 0, 4).toISOString(), author: "Golda Marsh" }),
  item("gas", { date: new Date(2027, 0, 2, 23, 59).toISOString() }),
];

// "GOLD" also finds oil, through its author Golda.
it.each<[Partial<ContentChoice>, string]>([
  [{}, "gold silver oil gas"],
  [{ search: "GOLD" }, "gold oil"],
  [{ search: "gold", status: "pending" }, ""],
  [{ days: { from: new Date(2027, 0, 3, 15) } }, "gold silver"],
  [{ days: { from: new Date(2027, 0, 2), to: new Date(2027, 0, 3) }, status: "approved" }, "gold gas"],
])("%j chooses %j", (choice, ids) =>
  expect(
    chosenItems(items, { search: "", status: "all", ...choice })
      .map(({ id }) => id)
      .join(" "),
  ).toBe(ids),
);

it("names the chosen days", () => {
  const from = new Date(2027, 0, 3);
  const texts = [undefined, { from }, { from, to: from }, { from, to: new Date(2027, 1, 1) }].map(daysText);
  expect(texts).toEqual(["Date range", "Jan 3, 2027", "Jan 3, 2027", "Jan 3 - Feb 1"]);
});
