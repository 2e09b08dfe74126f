/*
 * Drives the pages for notices and alerts in a real browser and compares what they show with what
 * the backend has stored. The tests sign in as different sample accounts, and where two share one,
 * they measure the bell's count at the start and expect a change from it, not a fixed number.
 * Reloads in between tell a stored choice from one that only the open page knows.
 */
import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { sampleIds } from "../backend/seed/sample-ids";
import { sampleSession } from "../scripts/sample-session";
import { testAddresses } from "./addresses";
import { settledUnread, unread } from "./bell";
import { ownRow } from "./new-account";
import { failUntilRetry, press, said } from "./steps";
import { tablesAsBackend } from "./tables-as";
import { tellBackend } from "./tell-backend";
import { type Account, expectComplaint, useBrowser, visit } from "./visit";

useBrowser();

const toggle = (page: Page, name: string) => page.getByRole("switch", { name, exact: true });
const isOn = (page: Page, name: string) => toggle(page, name).isChecked();

/**
 * Reads the row as the account itself, with a session of its own, so the check doesn't depend on
 * what the page shows.
 */
const storedRow = async (account: Account, table: string) =>
  ownRow(JSON.parse(await sampleSession(testAddresses.backend, account)), table);

it("saves a first choice of notices, and keeps what lies under a closed channel", async () => {
  const page = await visit("/notifications", { as: "moderator" });
  const email = page.getByRole("button", { name: "Email", exact: true });
  await toggle(page, "Toggle Account Activity Email").click();
  await email.click();
  // Closing the channel makes its switches look off and locks them. "New Signals" was never
  // pressed, so its own value must still be on underneath.
  expect(await isOn(page, "Toggle New Signals Email")).toBe(false);
  for (const type of ["New Signals", "Account Activity"]) {
    expect(await toggle(page, `Toggle ${type} Email`).isDisabled()).toBe(true);
  }
  await page.getByRole("button", { name: "Save Changes" }).click();
  await said(page, "Notification preferences saved!");
  // The button is disabled now, but keeps the focus for people who work by keyboard.
  await page.locator(":focus", { hasText: "Save Changes" }).waitFor();
  // The closed channel is stored by itself: `new_signals_email` stays true although its switch
  // showed off, and `account_activity_email` is false because it was pressed before the channel
  // was closed.
  expect(await storedRow("moderator", "notification_preferences")).toMatchObject({
    email_enabled: false,
    new_signals_email: true,
    account_activity_email: false,
    in_app_enabled: true,
  });

  await page.reload();
  // Opening the channel again brings back each switch as it was stored, one on and one off.
  await email.click();
  expect(await isOn(page, "Toggle New Signals Email")).toBe(true);
  expect(await isOn(page, "Toggle Account Activity Email")).toBe(false);
  // Cancel drops the unsaved press on the channel, so the button goes back to the stored state,
  // closed.
  await page.getByRole("button", { name: "Cancel" }).click();
  expect(await email.getAttribute("aria-pressed")).toBe("false");
});

it("keeps the device's sounds without a save, and takes a followed alert off the bell", async () => {
  const page = await visit("/notifications", { as: "trader" });
  await toggle(page, "Enable Sound").click();
  // Nothing was saved, so a switch that is still off after the reload shows that the page keeps
  // this choice without the save button.
  await page.reload();
  await toggle(page, "Enable Sound").waitFor();
  expect(await isOn(page, "Enable Sound")).toBe(false);
  // With sound off there is nothing to try out, but vibration is a choice of its own and stays
  // open.
  expect(await page.getByRole("button", { name: "Test new signal alert sound" }).isDisabled()).toBe(true);
  expect(await toggle(page, "Vibration Feedback").isDisabled()).toBe(false);

  // The count must be taken before the link is followed, since following it is what lowers the
  // count by one.
  const before = await settledUnread(page);
  await page.getByRole("link", { name: "Unread: " }).first().click();
  await page.waitForURL("**/signals/**");
  await expect.poll(() => unread(page)).toBe(before - 1);
});

it("shows a phone first what the bell counts, in plain words", async () => {
  const page = await visit("/notifications", { as: "trader", width: 360 });
  const total = await settledUnread(page);
  const alerts = page.getByRole("heading", { name: "Recent alerts" });
  const chats = page.getByRole("main").getByRole("link", { name: /^Chats/ });
  // Takes the first number out of each text, "12 new" giving 12. A chat link without a number
  // counts as 0.
  const counts = [await page.getByText(/^\d+ new$/).innerText(), await chats.innerText()].map((text) =>
    Number(text.match(/\d+/)?.[0] ?? 0),
  );
  // The sum below would also hold if the page showed no alerts at all, so there has to be at least
  // one.
  expect(counts[0]).toBeGreaterThan(0);
  expect((counts[0] ?? 0) + (counts[1] ?? 0)).toBe(total);

  const tops = await Promise.all(
    [alerts, chats, toggle(page, "Enable Sound")].map(async (part) => (await part.boundingBox())?.y ?? 0),
  );
  // A smaller `y` is higher on the page, so the list must already be in ascending order. `sort`
  // changes the array it is called on; without the copy, the list would be compared with itself.
  expect(tops).toEqual([...tops].sort((a, b) => a - b));
  // Finds names with an underscore, such as "new_signals", that reach the page instead of words.
  expect(await page.getByRole("main").innerText()).not.toMatch(/[a-z]_[a-z]/);

  // Mutes every chat of the trader until far in the future. The bell's total must stay the same
  // after a reload.
  const memberships = tablesAsBackend().from("chat_group_members");
  const muted = { muted_until: "2100-01-01T00:00:00Z" };
  await memberships.update(muted).eq("user_id", sampleIds.users.trader).throwOnError();
  await page.reload();
  expect(await settledUnread(page)).toBe(total);
});

it("writes only what was pressed, over whatever another tab has stored, and drops no unsaved secret", async () => {
  // This tab loads the settings first and stays open while a second tab changes them, so what it
  // knows is out of date by the time it saves.
  const stale = await visit("/alert-settings", { as: "elite" });
  const secret = (page: Page) => page.getByLabel("Webhook secret (HMAC-SHA256)").inputValue();
  await stale.getByRole("button", { name: "Generate new webhook secret" }).click();
  const generated = await secret(stale);

  const other = await visit("/alert-settings", { as: "elite" });
  await other.getByLabel("Webhook URL").fill("https://bot.test/signals");
  await other.getByLabel("Webhook secret (HMAC-SHA256)").fill("kept elsewhere");
  await other.getByRole("button", { name: "Save configuration" }).click();
  await said(other, "Custom alert configuration saved");

  // A single switch is pressed in the older tab. Its save may carry that switch alone; sending the
  // whole form would undo the address and the secret from the other tab.
  await toggle(stale, "Toggle Expired").click();
  await said(stale, "Alert preferences updated");
  // The switch was disabled during the save, and has its focus back.
  await toggle(stale, "Toggle Expired").and(stale.locator(":focus")).waitFor();
  await expect.poll(() => isOn(stale, "Toggle Expired")).toBe(false);
  // After the save the older tab takes over the address stored elsewhere, as nobody had edited
  // that field here. The generated secret is an unsaved edit and has to stay.
  await expect.poll(() => stale.getByLabel("Webhook URL").inputValue()).toBe("https://bot.test/signals");
  expect(await secret(stale)).toBe(generated);
  expect(await storedRow("elite", "signal_alert_preferences")).toMatchObject({
    expired_alerts: false,
    webhook_url: "https://bot.test/signals",
    webhook_secret: "kept elsewhere",
  });

  // An empty list is valid JSON but not an object, so it gets a message of its own.
  await stale.getByLabel("Custom filter criteria (JSON)").fill("[]");
  await stale.getByRole("button", { name: "Save configuration" }).click();
  await stale.getByText("Invalid JSON: custom_filters must be a JSON object").first().waitFor();
  // The next save is refused by the backend, and the browser logs that as a failed load. It has to
  // be announced before the click, or the log would count against the test.
  expectComplaint(/Failed to load resource/);
  await stale.getByLabel("Custom filter criteria (JSON)").fill('{ "asset": ["EUR/USD"] }');
  await stale.getByRole("button", { name: "Save configuration" }).click();
  await stale.getByText('There is no filter "asset"').first().waitFor();
  // Both refused saves came from the tab that holds the generated secret, so finding the other one
  // stored shows that no part of them was written.
  expect((await storedRow("elite", "signal_alert_preferences")).webhook_secret).toBe("kept elsewhere");
});

it("changes nothing before the stored alert settings are known", async () => {
  expectComplaint(/Failed to load resource/);
  const page = await visit("/alert-settings", {
    as: "elite",
    // Runs on the blank page, so the failure is in place before the settings are asked for the
    // first time.
    before: (blank) => failUntilRetry(blank, "**/rest/v1/signal_alert_preferences*"),
  });
  await page.getByText(/^Your alert settings couldn't be read/).waitFor();
  // Until the read succeeds, both ways to save are locked. After "Try again" the same switch
  // works.
  expect(await toggle(page, "Toggle Expired").isDisabled()).toBe(true);
  expect(await page.getByRole("button", { name: "Save configuration" }).isDisabled()).toBe(true);
  await press(page, "Try again");
  await toggle(page, "Toggle Expired").click();
  await said(page, "Alert preferences updated");
});

it("sets, switches and deletes a mark for a cheap coin", async () => {
  const page = await visit("/alert-settings", { as: "follower" });
  const add = page.getByRole("button", { name: "Add alert" });
  await add.click();
  await said(page, "Fill in all fields");
  await page.getByLabel("Asset").fill("pepe/usd ");
  // Can be read as 1250 or as 1.25, so it is refused and not guessed.
  await page.getByLabel("Price", { exact: true }).fill("1,250");
  await add.click();
  await page.getByText("Not a clear number. Write it like 1250 or 1.25").waitFor();
  // The market doesn't reach this price: an alert that was triggered can't be switched any more.
  await page.getByLabel("Price", { exact: true }).fill("0,0000205");
  // Here the comma can only be a decimal sign. The price is accepted and keeps all its digits, and
  // the asset typed as "pepe/usd " is listed in capitals without the space.
  await add.click();
  await said(page, "Price alert created");
  const row = page.getByRole("listitem").filter({ hasText: "PEPE/USD" });
  await row.getByText("Above $0.0000205").waitFor();

  await toggle(page, "Toggle price alert for PEPE/USD").click();
  await expect.poll(() => isOn(page, "Toggle price alert for PEPE/USD")).toBe(false);
  // The reload shows that the switch was stored and not just changed on the page.
  await page.reload();
  await row.waitFor();
  expect(await isOn(page, "Toggle price alert for PEPE/USD")).toBe(false);
  await row.getByRole("button", { name: "Delete alert" }).click();
  await row.waitFor({ state: "detached" });
});

it("keeps a mark for whatever was typed, and says in a notice when a price has reached it", async () => {
  const page = await visit("/alert-settings", { as: "provider" });
  // Waits for the entry in the list, so the alert is there before a price is sent.
  const add = async (asset: string, price: string) => {
    await page.getByLabel("Asset").fill(asset);
    await page.getByLabel("Price", { exact: true }).fill(price);
    await page.getByRole("button", { name: "Add alert" }).click();
    await page.getByRole("listitem").filter({ hasText: asset }).waitFor();
  };
  // Neither an unknown coin nor a price of 0 is turned away.
  await add("NOSUCHCOIN", "0");
  await add("USDTHB", "30");

  const before = await settledUnread(page);
  // The alert was typed as "USDTHB", but the price comes in for "USD/THB": the two spellings must
  // meet. 31 lies above the mark of 30, and the bell goes up by exactly one.
  await tellBackend("price", { symbol: "USD/THB", price: 31 });
  await expect.poll(() => unread(page)).toBe(before + 1);
  await page
    .getByRole("link", { name: /^Notifications/ })
    .first()
    .click();
  await page.getByRole("link", { name: "USDTHB has risen to 30" }).click();
  await page.waitForURL("**/alert-settings");
  // Following the notice counts as reading it, which takes the bell back to where it began.
  await expect.poll(() => unread(page)).toBe(before);
});
