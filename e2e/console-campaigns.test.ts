/*
 * Checks the campaign console, from campaigns and discount codes to tests of variants, live
 * events, comparisons and referrals. A test opens one of the views by its name in the navigation,
 * finds rows by the table's name and a piece of text, and checks either the page or the stored
 * rows. The tests of editing change a row as a second member of staff while the form is open, or
 * look at columns that the form doesn't show. The views of comparisons and referrals are checked
 * against the sample campaigns.
 */
import { readFileSync } from "node:fs";
import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { choose, openTab, press, said } from "./steps";
import { tablesAsBackend } from "./tables-as";
import { rowsAs } from "./tell-backend";
import { expectComplaint, useBrowser, visit } from "./visit";

useBrowser();

/**
 * Looks inside the navigation, since the name of a view, such as All Campaigns, is also that of a
 * table on the page.
 */
const openView = (page: Page, name: string) =>
  page.getByRole("navigation", { name: "Campaign views" }).getByRole("button", { name }).click();
/**
 * hasText finds a part of the row's text and ignores case, so "marten" is enough for "Leap of the
 * marten". The piece has to be found in a single row, or the steps that follow would be ambiguous.
 */
const rowOf = (page: Page, table: string, text: string) =>
  page.getByRole("table", { name: table }).getByRole("row").filter({ hasText: text });

it("runs campaigns from their first draft to their end", async () => {
  const page = await visit("/admin/campaigns", { as: "admin" });
  // The comma and the quotation marks in the first name are there for the export further down,
  // which has to escape both.
  for (const name of ['Leap, the "long" year', "Leap of the marten"]) {
    await press(page, "Create Campaign");
    const dialog = page.getByRole("dialog", { name: "Create Campaign" });
    await dialog.getByLabel("Campaign Name").fill(name);
    await dialog.getByLabel("Start Date").fill("2028-02-29");
    await dialog.getByRole("button", { name: "Create Campaign" }).click();
    await dialog.waitFor({ state: "detached" });
  }
  await page.getByLabel("Search campaigns").fill("leap");
  await rowOf(page, "All Campaigns", "marten").getByText("Feb 29, 2028").waitFor();
  await page.getByRole("checkbox", { name: "Select all", exact: true }).check();
  // Campaigns that the search hides stay selected, and are changed with the others.
  await page.getByLabel("Search campaigns").fill("marten");
  await said(page, "2 selected");
  await press(page, "Activate");
  await said(page, "Campaign(s) active");
  await page.getByText("2 selected").waitFor({ state: "detached" });
  await page.getByLabel("Search campaigns").fill("leap");
  await press(page, "Pause Leap of the marten");
  await rowOf(page, "All Campaigns", "marten").getByText("Paused").waitFor();

  // Starts to wait before the button is pressed. A download that began in between would otherwise
  // be missed, and the test would wait for another.
  const download = page.waitForEvent("download");
  await press(page, "Export");
  const lines = readFileSync(await (await download).path(), "utf8").split("\n");
  expect(lines[0]).toBe("ID,Name,Type,Status,Start Date,End Date,Uses");
  // In CSV a field with a comma stands in quotation marks, and those inside it are doubled. The
  // two commas before the last 0 enclose the missing end date.
  expect(lines.find((line) => line.includes("long"))).toMatch(
    /^[\w-]{36},"Leap, the ""long"" year",discount,active,2028-02-29,,0$/,
  );

  // Each handler is used up by one question, so its order with the presses matters: the first
  // deletion is declined and the second accepted. The rows at the end show that the declined one
  // deleted nothing.
  page.once("dialog", (question) => void question.dismiss());
  await press(page, "Delete Leap of the marten");
  page.once("dialog", (question) => void question.accept());
  await press(page, 'Delete Leap, the "long" year');
  await said(page, "Campaign(s) deleted");
  await rowOf(page, "All Campaigns", "long").waitFor({ state: "detached" });
  await rowOf(page, "All Campaigns", "marten").waitFor();
});

it("refuses a code that is taken, and keeps what was typed", async () => {
  expectComplaint(/409/);
  const page = await visit("/admin/campaigns", { as: "admin" });
  await openView(page, "Discount Codes");
  await press(page, "Create Code");
  const dialog = page.getByRole("dialog", { name: "Create Discount Code" });
  // Typed in small letters, but refused as TOGETHER: the code is put into capitals before it is
  // compared, so a code can't be taken twice in different spelling.
  await dialog.getByLabel("Code", { exact: true }).fill("together");
  await dialog.getByLabel("Value").fill("12.5");
  await dialog.getByRole("button", { name: "Create Code" }).click();
  await said(page, "The code TOGETHER is already taken. Choose another one.");
  await dialog.getByLabel("Code", { exact: true }).fill("marten12");
  // One key fills just a part of the date, and the field's value then stays empty, as if no date
  // were wanted. The form must tell the two apart and not store a code without an end.
  await dialog.getByLabel("Valid Until").press("1");
  await dialog.getByRole("button", { name: "Create Code" }).click();
  await said(page, "Complete the date, or clear it");
  await dialog.getByLabel("Valid Until").fill("");
  await dialog.getByRole("button", { name: "Create Code" }).click();
  await said(page, "Discount code created successfully");
  const row = rowOf(page, "Discount codes", "MARTEN12");
  await row.getByText("12.5%").waitFor();
  // No limit was typed, so the code may be used without end, which the row shows as ∞ in place of
  // a number.
  await row.getByText("0 / ∞").waitFor();

  await press(page, "Edit code MARTEN12");
  await choose(page, "Campaign", "Year in review");
  await press(page, "Save Changes");
  await said(page, "Discount code updated successfully");
  await press(page, "Deactivate MARTEN12");
  await row.getByText("Inactive").waitFor();
  await openView(page, "All Campaigns");
  await press(page, "View campaign: Year in review");
  // The code was deactivated after it had been given to the campaign. It still counts as one of
  // its codes and is listed there.
  await openTab(page, "Codes (1)");
  await page.getByRole("tabpanel").getByText("MARTEN12").waitFor();
});

// Runs the same steps for campaigns and for codes. The row is a filter that goes behind the
// table's name in the request, as in campaigns?name=eq.Journal weeks.
it.each([
  { view: "All Campaigns", open: "View campaign: Journal weeks", table: "campaigns", row: "name=eq.Journal weeks" },
  { view: "Discount Codes", open: "Edit code JOURNAL20", table: "discount_codes", row: "code=eq.JOURNAL20" },
])("keeps what another member of staff changes while one edits a row of $table", async ({ view, open, table, row }) => {
  const page = await visit("/admin/campaigns", { as: "admin" });
  await openView(page, view);
  await press(page, open);
  const dialog = page.getByRole("dialog");
  await dialog.getByLabel("Description").fill("Mine");
  // Changes another column while the dialog is open. A form that sent its whole row back would
  // undo the 77, so it may send just what was edited.
  await rowsAs("senior-admin", `${table}?${row}`, "PATCH", { max_uses: 77 });
  await press(page, "Save Changes");
  await dialog.waitFor({ state: "detached" });
  expect(await rowsAs("admin", `${table}?${row}`)).toMatchObject([{ description: "Mine", max_uses: 77 }]);

  await press(page, open);
  await dialog.getByLabel("Description").fill("Mine again");
  await rowsAs("senior-admin", `${table}?${row}`, "PATCH", { description: "Theirs" });
  // Registered before the save, during which the question comes. Declining it must keep the
  // colleague's text in the table and one's own in the field.
  page.once("dialog", (question) => void question.dismiss());
  await press(page, "Save Changes");
  await said(page, "Not saved: somebody else has changed the same. What you typed is still here.");
  expect(await dialog.getByLabel("Description").inputValue()).toBe("Mine again");
  expect(await rowsAs("admin", `${table}?${row}`)).toMatchObject([{ description: "Theirs" }]);
});

it.each([
  {
    view: "All Campaigns",
    table: "campaigns",
    row: { name: "Invite a marten", type: "referral", discount_value: 10 },
    open: "View campaign: Invite a marten",
  },
  {
    view: "Discount Codes",
    table: "discount_codes",
    row: { code: "marten-small", discount_type: "fixed", discount_value: 10 },
    open: "Edit code marten-small",
  },
])("leaves alone what its form doesn't show of a row of $table", async ({ view, table, row, open }) => {
  // The rows are made through the backend, with values that a form might change unasked: a
  // referral with a discount, and a code in small letters, although new codes are stored in
  // capitals. The last check expects each given value unchanged.
  const [stored] = await rowsAs<{ id: string }>("admin", table, "POST", row);
  const page = await visit("/admin/campaigns", { as: "admin" });
  await openView(page, view);
  await press(page, open);
  await page.getByRole("dialog").getByLabel("Description").fill("With other words");
  await press(page, "Save Changes");
  await page.getByRole("dialog").waitFor({ state: "detached" });
  expect(await rowsAs("admin", `${table}?id=eq.${stored?.id}`)).toMatchObject([
    { ...row, description: "With other words" },
  ]);
});

it("takes back a test whose variants were refused", async () => {
  expectComplaint(/400/);
  const page = await visit("/admin/campaigns", { as: "admin", zone: "America/New_York" });
  await press(page, "New A/B Test");
  const dialog = page.getByRole("dialog", { name: "Create A/B Test" });
  await dialog.getByLabel("Test Name").fill("Marten or weasel");
  await choose(page, "Initial status", "Scheduled");
  await dialog.getByLabel("Scheduled Start").fill("2030-07-01T09:30");
  await dialog.getByRole("button", { name: "Add Variant" }).click();
  const share = dialog.getByLabel("Variant 3 traffic percentage");
  // Three equal shares of 100 aren't whole numbers, so the third variant is offered 34. The 12.5
  // typed next is refused for being a fraction, and 34 is put back so that the shares fit again.
  expect(await share.inputValue()).toBe("34");
  await share.fill("12.5");
  await dialog.getByRole("button", { name: "Create A/B Test" }).click();
  await said(page, "A whole number from 1 to 99");
  await share.fill("34");
  // Refuses the variants alone, so the test itself still reaches the table. Nothing may be left of
  // it afterwards, or another try would make a second one.
  await page.route("**/rest/v1/ab_test_variants*", (route) =>
    route.fulfill({ status: 400, json: { message: "Variants are refused" } }),
  );
  await dialog.getByRole("button", { name: "Create A/B Test" }).click();
  await said(page, "Variants are refused");
  // Sends a new query with each call: the first must find no row after the refusal, the second
  // exactly one after the successful try.
  const stored = () =>
    tablesAsBackend().from("ab_tests").select("scheduled_at").eq("name", "Marten or weasel").throwOnError();
  expect((await stored()).data).toEqual([]);

  await page.unroute("**/rest/v1/ab_test_variants*");
  // Presses again in the same dialog, which must still hold everything typed before the refusal,
  // including the start time that is compared below.
  await dialog.getByRole("button", { name: "Create A/B Test" }).click();
  await page.getByRole("list", { name: "A/B tests" }).getByText("Marten or weasel").waitFor();
  // The typed time is one in the time zone of the page's user.
  expect((await stored()).data?.map(({ scheduled_at }) => Date.parse(scheduled_at ?? ""))).toEqual([
    Date.UTC(2030, 6, 1, 13, 30),
  ]);
});

it("shows what people do with campaigns as it happens", async () => {
  const page = await visit("/admin/campaigns", { as: "admin" });
  await openView(page, "Campaign Analytics");
  const events = page.getByRole("list", { name: "Recent events" });
  // Waits for the list before the event is stored, so that the event reaches a page already open.
  // It has to appear without a reload.
  await events.waitFor();
  await tablesAsBackend()
    .from("campaign_events")
    .insert({ event_type: "conversion", revenue_amount: 4321 })
    .throwOnError();
  await events.getByText("+$4,321").waitFor();
});

it("compares campaigns with the first that was picked", async () => {
  const page = await visit("/admin/campaigns", { as: "admin" });
  await openView(page, "Compare Campaigns");
  await choose(page, "Add campaign to compare", "Journal weeks");
  await said(page, "Select at least 2 campaigns to compare their performance metrics.");
  await choose(page, "Add campaign to compare", "Bring a friend");
  const uses = rowOf(page, "Campaign metrics comparison", "Total Uses");
  await uses.getByRole("img", { name: "higher than first" }).waitFor();
  // Once Journal weeks is gone, Bring a friend comes first. Journal weeks is then added behind it
  // and measured against it, so the sign must turn from higher to lower.
  await press(page, "Remove Journal weeks");
  await choose(page, "Add campaign to compare", "Journal weeks");
  await uses.getByRole("img", { name: "lower than first" }).waitFor();
});

it("adds up what came of inviting people, by all programs or one", async () => {
  const page = await visit("/admin/campaigns", { as: "admin" });
  await openView(page, "Referral Programs");
  // Goes from the label to its parent and looks for the number there. With exact, a 17 or a 7%
  // wouldn't pass for the 7.
  await page
    .getByRole("term")
    .filter({ hasText: "Total Referrals" })
    .locator("..")
    .getByText("7", { exact: true })
    .waitFor();
  // nth() counts from 0, so this waits for a fourth entry and thereby for at least four people in
  // the list.
  await page.getByRole("list", { name: "Top referrers" }).getByRole("listitem").nth(3).waitFor();
  await rowOf(page, "Referral programs", "Friends of traders").getByText("85.7%").waitFor();
  // The filter has to reach both the table and the list of referrers: the other program's row goes
  // away, and nobody is left in the list for this one.
  await choose(page, "Program filter", "Opening weeks");
  await rowOf(page, "Referral programs", "Friends of traders").waitFor({ state: "detached" });
  await page.getByText("No referrers yet").waitFor();
  await press(page, "View Opening weeks");
  await page.getByRole("dialog").getByText("20 credits").waitFor();
});
