/*
 * Uses pages of the admin console in a browser and compares them with rows read or written through
 * `tablesAsBackend`. The tests cover a membership that two staff members try to end, a monthly
 * figure shown on four pages, a report with its CSV export, and an event log that fills while it
 * is open. `visit` opens a page as a given role, and the helpers from `./steps` press, choose and
 * wait for messages. No test here puts back the rows it changes.
 */
import { readFileSync } from "node:fs";
import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { idOf } from "../backend/seed/sample-ids";
import { alreadyDecided, choose, press, said } from "./steps";
import { tablesAsBackend } from "./tables-as";
import { useBrowser, visit } from "./visit";

useBrowser();

it("ends a membership at once, and only as it was shown", async () => {
  const open = (as: "admin" | "senior-admin") => visit("/admin/subscriptions", { as });
  const [first, second] = [await open("admin"), await open("senior-admin")];
  const cancel = (page: Page) => page.getByRole("button", { name: "Cancel: Piotr Kowalski" });
  // Both pages must show the button before either acts, so that the second one still holds the old
  // state when the first one cancels.
  await Promise.all([first, second].map((page) => cancel(page).waitFor()));

  const questions: string[] = [];
  // The handler has to be there before the click, which doesn't return while a dialog is open. It
  // handles one question and declines it, so the membership must survive the first click.
  first.once("dialog", (dialog) => {
    questions.push(dialog.message());
    void dialog.dismiss();
  });
  await cancel(first).click();
  expect(questions).toEqual(["Cancel pro subscription for Piotr Kowalski? They'll be downgraded to Free immediately."]);
  // The handler set with `once` has been used up, so no dialog on the first page is answered
  // twice, which would throw.
  for (const page of [first, second]) page.on("dialog", (dialog) => void dialog.accept());
  await cancel(first).click();
  await said(first, "Subscription cancelled — user downgraded to Free on next request");
  await first.getByRole("row").filter({ hasText: "Piotr Kowalski" }).getByText("expired").waitFor();
  expect(await cancel(first).count()).toBe(0);

  // This page still offers the button for a membership that has ended. Its click must be refused,
  // and the button must then go.
  await cancel(second).click();
  await said(second, alreadyDecided);
  await cancel(second).waitFor({ state: "detached" });
  const { data } = await tablesAsBackend()
    .from("profiles")
    .select("subscription_tier, is_premium")
    .eq("user_id", idOf("user/kowalski"));
  // The tier still reads "pro" at this point. What has ended is `is_premium`.
  expect(data).toEqual([{ subscription_tier: "pro", is_premium: false }]);
});

it("says the same of what comes in each month on every page that says it", async () => {
  // Returns two texts of the card that matches the caption: its figure alone, and everything
  // written on it.
  const figureOn = async (name: string, caption: RegExp) => {
    const page = await visit(`/admin/${name}`, { as: "admin" });
    const tile = page.locator(".bg-card").filter({ hasText: caption });
    return [await tile.locator(".figure").first().innerText(), await tile.innerText()];
  };
  const [[first, parts], ...others] = await Promise.all([
    figureOn("payments-hub", /\d active subscribers: /),
    figureOn("financial-reports", /\d active subscribers: /),
    figureOn("revenue", /\d active subscribers: /),
  ]);
  // Fits amounts from $1,000.00 to $9,999.99, so sample data with a total outside that range would
  // fail here.
  expect(first).toMatch(/^\$\d,\d{3}\.\d\d$/);
  expect(others.map(([figure]) => figure)).toEqual([first, first]);
  // This page shows no cents. If it says $250, the card on the payments hub must contain "active
  // subscribers: $250.00".
  const [memberships] = await figureOn("subscriptions", /MRR \(USD\)\s*\$\d/);
  expect(parts).toContain(`active subscribers: ${memberships}.00`);
});

it("reports the payments of a period, and exports all there are", async () => {
  // Moves earlier payments to yesterday, so that this one is the only one of its day at whatever hour the test runs.
  // `now` stays the same even if midnight comes.
  const now = new Date();
  const midnight = new Date(now.getFullYear(), now.getMonth(), now.getDate());
  const ledger = () => tablesAsBackend().from("payment_transactions");
  // One millisecond before local midnight is the last moment that still counts as yesterday.
  const before = { created_at: new Date(midnight.getTime() - 1).toISOString() };
  await ledger().update(before).gte("created_at", midnight.toISOString()).throwOnError();
  const payment = { transaction_id: "REPORT-1", amount: 4321.5, status: "completed", payment_method: "paypal" };
  await ledger()
    .insert({ ...payment, created_at: now.toISOString() })
    .throwOnError();
  // Subscriptions that have run out bring in nothing, even if they were never cancelled.
  const subscriptions = () => tablesAsBackend().from("provider_subscriptions");
  const { data } = await subscriptions().select("id").eq("status", "active").throwOnError();
  const [ended = { id: "" }, ...running] = data;
  // The status stays "active" and the date alone is past. With three active rows, the page must
  // therefore count two.
  await subscriptions().update({ expires_at: "2026-01-01" }).eq("id", ended.id).throwOnError();
  const page = await visit("/admin/financial-reports", { as: "admin", before: (tab) => tab.clock.setFixedTime(now) });
  await page.getByText(`${running.length} provider subscriptions: $`).waitFor();
  const period = page.getByRole("region", { name: "Report Period" });
  await choose(page, "Report period", "Today");
  await period.getByText("$4,321.5").first().waitFor();
  await choose(page, "Report period", "Custom Range");
  await press(page, "To date");
  await page.getByRole("button", { name: /^Today, / }).click();
  await page.keyboard.press("Escape");
  // Cells count from 0, so this is the third one. Its total must appear again in the report once
  // the custom range reaches up to today.
  const whole = await page
    .getByRole("row", { name: /^Completed Payments/ })
    .getByRole("cell")
    .nth(2)
    .textContent();
  await period
    .getByText(whole ?? "", { exact: true })
    .first()
    .waitFor();

  // The wait starts before the press, because a download that begins at once would otherwise be
  // missed.
  const download = page.waitForEvent("download");
  await press(page, "Export CSV");
  const lines = readFileSync(await (await download).path(), "utf8").split("\n");
  expect(lines[0]).toBe("Date,Type,Amount,Status,Payment Method");
  expect(lines[1]).toMatch(/^\d{4}-\d\d-\d\d,Payment,4321\.5,completed,paypal$/);
  // `head: true` fetches the count without the rows. It covers the whole ledger, so the export
  // must not stop at the chosen period.
  const { count } = await ledger().select("*", { count: "exact", head: true });
  expect(lines.filter((line) => line.includes(",Payment,"))).toHaveLength(count ?? 0);
});

it("logs what happens while the page is open, as far as it is chosen", async () => {
  const note = (metric_type: string, metric_name: string) =>
    tablesAsBackend().from("system_analytics").insert({ metric_type, metric_name }).throwOnError();
  const page = await visit("/admin/analytics", { as: "admin" });
  const log = page.getByRole("table", { name: "Event Log" });
  const logged = (name: string) => log.getByRole("row").filter({ hasText: name });
  await log.waitFor();
  // Nothing shows whether the channel is joined yet. An event that comes before is read by the page instead.
  await note("error_monitoring", "disk_nearly_full");
  await logged("disk nearly full").waitFor();

  await choose(page, "Filter by metric type", "User Activity");
  await logged("disk nearly full").waitFor({ state: "detached" });
  // The event that the filter must hide goes in first. Once the later one shows, the absence of
  // the earlier one means something.
  await note("error_monitoring", "disk_full");
  await note("user_activity", "came_back_again");
  await logged("came back again").waitFor();
  expect(await logged("disk full").count()).toBe(0);
  await press(page, "Refresh");
  // The button can be pressed again when the reload is over. An event that came live and was then
  // read again must still be listed once.
  await page.getByRole("button", { name: "Refresh", disabled: false }).waitFor();
  expect(await logged("came back again").count()).toBe(1);
});
