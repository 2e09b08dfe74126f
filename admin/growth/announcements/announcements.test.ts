/*
 * Checks the rules for announcements that need neither a backend nor a page: the status, the
 * excerpt, the Markdown marks and the category form. Most cases stand in tables, with the expected
 * result last in each row.
 */
import { expect, it } from "vitest";
import { announcementCategorySchema } from "./announcement-categories";
import { deriveAnnouncementStatus, excerptOf } from "./announcements";
import { inserted, type Marked, wrapped } from "./markdown-marks";

/**
 * An hour on either side of now is far enough that a slow run can't change the outcome.
 */
const inAnHour = new Date(Date.now() + 3_600_000).toISOString();
const anHourAgo = new Date(Date.now() - 3_600_000).toISOString();

// A time to come wins over the flag; with a past time or none, the flag decides.
it.each([
  [true, inAnHour, "scheduled"],
  [false, inAnHour, "scheduled"],
  [true, anHourAgo, "published"],
  [false, anHourAgo, "draft"],
  [true, null, "published"],
])("published %s for %s is %s", (is_published, scheduled_at, status) =>
  expect(deriveAnnouncementStatus({ is_published, scheduled_at })).toBe(status),
);

it("begins a text without its marks, and always goes on", () => {
  // Only the signs are removed, so the space after "##" stays at the start.
  expect(excerptOf("## **Gold** is `up`")).toBe(" Gold is up...");
  expect(excerptOf("a".repeat(200))).toBe(`${"a".repeat(150)}...`);
});

/** The selection stands in brackets. */
const marked = (text: string): Marked => {
  // In "gold [is] up" the brackets stand at 5 and 8. Without them the selection runs from 5 to 7,
  // as the closing bracket moves back by one.
  const from = text.indexOf("[");
  return { text: text.replace(/[[\]]/g, ""), from, to: text.indexOf("]") - 1 };
};

// The expected texts have brackets too, so the selection afterwards is checked as well: wrapping
// keeps it, inserting leaves an empty one behind the mark.
it.each([
  ["gold [is] up", wrapped(marked("gold [is] up"), "**", "**"), "gold **[is]** up"],
  ["gold []", wrapped(marked("gold []"), "*", "*"), "gold *[]*"],
  ["[gold]", inserted(marked("[gold]"), "\n- "), "\n- []gold"],
])("marks %s", (_, result, expected) => expect(result).toEqual(marked(expected)));

it.each([
  [{ name: " ", slug: "Bad_slug", color: "red" }, "Name is required"],
  [{ name: "n".repeat(51), slug: "", color: "red" }, "Name must be less than 50 characters"],
  [{ name: "n".repeat(50), slug: " ", color: "red" }, "Slug is required"],
  [{ slug: "s".repeat(51) }, "Slug must be less than 50 characters"],
  [{ slug: "new_features" }, "Slug must contain only lowercase letters, numbers, and hyphens"],
  [{ color: "#abc" }, "Invalid color format"],
  [{ name: ` ${"n".repeat(50)} ` }, undefined],
])("says of the category %j: %s", (category, message) => {
  // The case comes last and replaces valid values. Only the first issue counts, so a category that
  // breaks all the rules is told about its name.
  const { error } = announcementCategorySchema.safeParse({ name: "News", slug: "news", color: "#6B7280", ...category });
  expect(error?.issues[0]?.message).toBe(message);
});
