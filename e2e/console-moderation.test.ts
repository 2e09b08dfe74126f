/*
 * Covers the console pages where staff judge content, appeals, testimonials and bans. `flag` and
 * `appeal` add rows through `rowsAs` under the role that would send them, the browser then makes
 * the decision, and `statusOf` or a query on `audit_log` reads what was stored. One test runs for
 * three kinds of decision and lets two staff members decide at the same moment. The others check
 * what follows from a decision: content restored or not, flags and bans that still hold, and bulk
 * actions that keep to the selection.
 */
import { readFile } from "node:fs/promises";
import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { sampleIds } from "../backend/seed/sample-ids";
import { alreadyDecided, loseAnswers, press, said } from "./steps";
import { tablesAsBackend } from "./tables-as";
import { rowsAs } from "./tell-backend";
import { type Account, expectComplaint, useBrowser, visit } from "./visit";

useBrowser();

const { follower, pro } = sampleIds.users;

/** The list's card with this text. */
const cardWith = (page: Page, text: string) => page.getByRole("listitem").filter({ hasText: text });

interface Row {
  id: string;
}

const flag = async (content: string, status = "pending"): Promise<Row> => {
  // Each flag gets a `content_id` of its own, so no two of them concern the same content by
  // chance. The item belongs to the follower, who is also the one that `appeal` writes as.
  const item = { content_id: crypto.randomUUID(), content_type: "feed_post", content, status, user_id: follower };
  return (await rowsAs<Row>("admin", "moderation_queue", "POST", item))[0] as Row;
};

const appeal = async (reason: string, item: Row): Promise<Row> => {
  const own = { user_id: follower, moderation_item_id: item.id, reason };
  return (await rowsAs<Row>("follower", "content_appeals", "POST", own))[0] as Row;
};

/**
 * Gives the whole row, not just its status, and undefined when there is none. The bulk test relies
 * on that to see that a post is gone.
 */
const statusOf = async (table: string, { id }: Row) => (await rowsAs("admin", `${table}?id=eq.${id}`))[0];

/**
 * What the shared test needs to know of one kind of decision. Cards are found by `text`, so it
 * must differ from that of other cards on the page.
 */
interface Kind {
  address: string;
  table: string;
  /** The text by which people recognise the row. */
  text: string;
  add: (text: string) => Promise<Row>;
  /** The text on the button that confirms the decision, if there is a question. */
  confirm?: (verb: string) => string;
  /** The word for it in the message afterwards. */
  thing: string;
  /**
   * Reduces a stored row to whether it was approved, since the tables keep that in different
   * columns.
   */
  state: (row: Record<string, unknown>) => unknown;
  /**
   * How many entries the audit log must hold for the row after both attempts.
   */
  entries: number;
}

it.each<[string, Kind]>([
  [
    "flagged content",
    {
      address: "/admin/moderation",
      table: "moderation_queue",
      text: "Two look at this post.",
      add: flag,
      confirm: (verb) => `Confirm ${verb}`,
      thing: "Content",
      state: ({ status }) => status === "approved",
      entries: 1,
    },
  ],
  [
    "an appeal",
    {
      address: "/admin/content-appeals",
      table: "content_appeals",
      text: "Two look at this appeal.",
      // An appeal needs a rejected item to refer to, so one is added first. The row returned is
      // the appeal, and the status and the audit log are checked for that one.
      add: async (text) => appeal(text, await flag("A harsh word.", "rejected")),
      confirm: (verb) => `${verb} Appeal`,
      thing: "Appeal",
      state: ({ status }) => status === "approved",
      entries: 1,
    },
  ],
  [
    "a testimonial",
    {
      address: "/admin/testimonials",
      table: "testimonials",
      text: "Two look at this review.",
      // This kind has no `confirm`, so the first click already decides.
      add: async (content) =>
        (await rowsAs<Row>("pro", "testimonials", "POST", { user_id: pro, content, rating: 4 }))[0] as Row,
      thing: "Testimonial",
      state: ({ is_approved }) => is_approved,
      entries: 0,
    },
  ],
])("takes one of two decisions of the same moment about %s", async (_, kind) => {
  const { address, table, text, add, confirm, thing, state, entries } = kind;
  const row = await add(text);
  // Brings a page to the point where one click is left, and returns that click as `decide`. If
  // there is a question, it is opened here; if not, the button is merely waited for.
  const ready = async (as: Account, verb: string) => {
    const page = await visit(address, { as });
    const button = cardWith(page, text).getByRole("button", { name: verb });
    if (!confirm) {
      await button.waitFor();
      return { page, decide: () => button.click() };
    }
    await button.click();
    return { page, decide: () => press(page, confirm(verb)) };
  };
  const both = await Promise.all([ready("admin", "Approve"), ready("senior-admin", "Reject")]);
  // Both last clicks go out together, so either may win.
  await Promise.all(both.map(({ decide }) => decide()));
  // Each page ends with one of two messages, its own success or the refusal. `Promise.all` keeps
  // the order, so `first` is the one that approves.
  const [first, second] = await Promise.all(
    both.map(({ page }) =>
      page.getByText(new RegExp(`^(${thing} (approved|rejected)|Somebody else .*)$`)).textContent(),
    ),
  );
  // The expected pair depends on the winner. If the first page reads "Content approved", the
  // second must have been refused; otherwise the first was refused and the second must read
  // "Content rejected". Two successes or two refusals fail.
  const isApproved = first !== alreadyDecided;
  expect([first, second]).toEqual(
    isApproved ? [`${thing} approved`, alreadyDecided] : [alreadyDecided, `${thing} rejected`],
  );
  expect(state((await statusOf(table, row)) ?? {})).toBe(isApproved);
  // Polled, as the entry may come after the message. Where one is expected, the refused attempt
  // must not have added a second.
  await expect.poll(async () => (await rowsAs("admin", `audit_log?target_id=eq.${row.id}`)).length).toBe(entries);
});

it("restores appealed content unless staff untick it, and answers the user", async () => {
  const items = [
    await flag("Taken down by mistake.", "rejected"),
    await flag("Rightly taken down.", "rejected"),
  ] as const;
  const appeals = [await appeal("Please restore it.", items[0]), await appeal("Only the record.", items[1])] as const;
  const page = await visit("/admin/content-appeals", { as: "admin" });
  await cardWith(page, "Please restore it.").getByText("Taken down by mistake.").waitFor();
  await cardWith(page, "Please restore it.").getByRole("button", { name: "Approve" }).click();
  await page.getByLabel("Response to user (optional)").fill("You are right.");
  await press(page, "Approve Appeal");
  await page.getByRole("alertdialog").waitFor({ state: "detached" }); // which hides the cards behind it from roles
  await cardWith(page, "Please restore it.").waitFor({ state: "detached" });
  await cardWith(page, "Only the record.").getByRole("button", { name: "Approve" }).click();
  // The box is ticked when the question opens, so this click takes the tick away.
  await page.getByRole("checkbox", { name: "Restore original content" }).click();
  await press(page, "Approve Appeal");
  await page.getByRole("alertdialog").waitFor({ state: "detached" });
  await cardWith(page, "Only the record.").waitFor({ state: "detached" });

  const stored = { status: "approved", reviewed_by: sampleIds.users.admin };
  expect(await statusOf("content_appeals", appeals[0])).toMatchObject({ ...stored, admin_notes: "You are right." });
  // No response was typed for this appeal, so null is stored.
  expect(await statusOf("content_appeals", appeals[1])).toMatchObject({ ...stored, admin_notes: null });
  expect(await statusOf("moderation_queue", items[0])).toMatchObject({ status: "approved" });
  // The appeal is approved, but its content stays down because the box was unticked.
  expect(await statusOf("moderation_queue", items[1])).toMatchObject({ status: "rejected" });
  await expect
    .poll(async () => (await rowsAs("admin", `audit_log?target_id=eq.${appeals[1].id}`))[0]?.metadata)
    .toMatchObject({ restored_content: false });
});

it("says what still holds after an approved appeal", async () => {
  const tables = tablesAsBackend();
  const item = await flag("Flagged twice.", "rejected");
  const { data: first } = await tables.from("moderation_queue").select().eq("id", item.id).single().throwOnError();
  // Copies the flag with its `content_id`, changing the id and the reason, so that two flags hold
  // for the same content. The appeal concerns the first, and the message must name the reason of
  // the other.
  await tables.from("moderation_queue").insert({ ...first, id: crypto.randomUUID(), reason: "Sells a course" });
  await appeal("It sells nothing.", item);
  const page = await visit("/admin/content-appeals", { as: "admin" });
  await cardWith(page, "It sells nothing.").getByRole("button", { name: "Approve" }).click();
  await press(page, "Approve Appeal");
  await said(page, "Appeal approved. Another flag still holds: Sells a course");

  const user_id = sampleIds.users.elite;
  const bans = await tables
    .from("user_bans")
    .insert([
      { user_id, reason: "Spam" },
      { user_id, reason: "Insults" },
    ])
    .select("id")
    .throwOnError();
  // The appeal refers to the first ban, for spam. The one for insults remains and must be named
  // after the approval.
  await tables.from("ban_appeals").insert({ user_id, ban_id: bans.data[0]?.id ?? "", reason: "No spam of mine." });
  const other = await visit("/admin/appeals", { as: "admin" });
  await cardWith(other, "No spam of mine.").getByRole("button", { name: "Approve & Unban" }).click();
  // The card and the question have a button of the same name, so this click is confined to the
  // dialog.
  await other.getByRole("alertdialog").getByRole("button", { name: "Approve & Unban" }).click();
  await said(other, "Appeal approved. Another ban still holds: Insults");
});

it("shows what was flagged by hand in the queue, and decides all that is selected, whatever is searched for since", async () => {
  const posts = [
    { id: crypto.randomUUID(), user_id: follower, content: 'Coffee, "futures"' },
    { id: crypto.randomUUID(), user_id: follower, content: "Tea futures" },
  ] as const;
  expect(
    (
      await tablesAsBackend()
        .from("feed_posts")
        .insert([...posts])
    ).error,
  ).toBeNull();
  const [coffee, tea] = posts;
  const page = await visit("/admin/content", { as: "admin" });
  await press(page, "Feed Posts");
  const search = page.getByRole("textbox", { name: "Search content" });
  await search.fill("FUTURES");
  await page.getByRole("checkbox", { name: "Select all" }).click();
  expectComplaint(/ERR_FAILED/);
  // Requests to the queue get no answer in the page from here on, which is why a complaint was
  // announced above. The flags must arrive all the same.
  await loseAnswers(page, "**/moderation_queue*");
  await press(page, "Bulk Flag");
  await page.getByText("2 item(s) flagged").waitFor();
  const rows = page.getByRole("row").filter({ hasText: "futures" });
  await rows.filter({ hasText: "Pending" }).nth(1).waitFor();
  // The list must have exactly one element, so a flag stored twice after a lost answer would fail.
  expect(await rowsAs("admin", `moderation_queue?content_id=eq.${tea.id}`)).toMatchObject([
    { content_type: "feed_post", content: "Tea futures", status: "pending_review", categories: ["manual_flag"] },
  ]);

  await page.getByRole("row", { name: "Tea futures" }).getByRole("checkbox").click();
  // The search now hides the one selected row. The export follows the search and holds the coffee
  // post, while the deletion below follows the selection and names the tea post.
  await search.fill("coffee");
  const [download] = await Promise.all([page.waitForEvent("download"), press(page, "Export CSV")]);
  expect(download.suggestedFilename()).toMatch(/^content-export-feed_posts-\d{4}-\d\d-\d\d\.csv$/);
  // The comma puts the content in quotes, and the quotes inside it are doubled. The last column
  // counts the flag just made.
  expect(await readFile(await download.path(), "utf8")).toMatch(
    /^Content,Author,Date Posted,Status,Reports\n"Coffee, ""futures""","[^"]+",[\d-]{10},pending,1$/,
  );
  await press(page, "Bulk Delete");
  const question = page.getByRole("alertdialog", { name: "Bulk Delete" });
  expect(await question.getByRole("listitem").allInnerTexts()).toEqual(["Tea futures"]);
  await question.getByRole("button", { name: "Delete 1" }).click();
  await page.getByText("1 item(s) deleted").waitFor();
  expect(await statusOf("feed_posts", coffee)).toBeDefined();
  expect(await statusOf("feed_posts", tea)).toBeUndefined();

  await press(page, "Forum Posts");
  await search.fill("Main Chat");
  await page.getByRole("row", { name: "Crypto on Weekends: Main Chat" }).getByRole("checkbox").click();
  await press(page, "Bulk Delete");
  // Forum topics use the same dialog, with a warning about the messages that go with them.
  await question.getByText("All their messages go, too, for everybody.").waitFor();
  await press(page, "Cancel");
  // Cancelling the deletion leaves the topic selected, so it can be flagged without being chosen
  // again.
  await press(page, "Bulk Flag");
  await page.getByText("1 item(s) flagged").waitFor();
  expect(await rowsAs("admin", "moderation_queue?content_type=eq.forum_topic&content=eq.Main Chat")).toHaveLength(1);

  await press(page, "User Profiles");
  await search.fill("");
  await page.getByRole("checkbox", { name: "Select all" }).click();
  // Profiles can be selected, but not deleted in bulk, so the button must stay disabled even with
  // a selection.
  expect(await page.getByRole("button", { name: "Bulk Delete" }).isDisabled()).toBe(true);
});
