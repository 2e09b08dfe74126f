/*
 * Follows closed trades through the journal in a real browser, with extra pages and direct row
 * reads to supply the expected figures. The first test copies a signal on a second page, has its
 * target price reported, and expects the journal page that was open all along to show the result.
 * The others compare a CSV export and a recovered list with the number of trades that the page
 * itself announces. That number comes from a tab's text or from the accessible name by which
 * `trades` finds the list.
 */
import { readFile } from "node:fs/promises";
import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { sampleIds } from "../backend/seed/sample-ids";
import { failUntilRetry, openTab, press, said } from "./steps";
import { rowsAs, tellBackend } from "./tell-backend";
import { expectComplaint, useBrowser, visit, visitRecord } from "./visit";

useBrowser();

/**
 * The pattern is tied to the end of the name, so the number in front may change with the chosen
 * tab.
 */
const trades = (page: Page) => page.getByRole("list", { name: /closed trades$/ });

it("shows a copied signal as soon as it has closed, and keeps what its owner says about it", async () => {
  const page = await visit("/journal", { as: "pro" });
  await trades(page).waitFor();
  // A property on `window` is lost when the document reloads. Finding it again at the end proves
  // that the trade and both edits appeared without a reload.
  await page.evaluate(() => Object.assign(window, { stayed: true }));

  const elsewhere = await visitRecord(`/signals/${sampleIds.openSignal}`, { as: "pro" });
  // `exact` keeps "Track" from also matching "Tracked", the name the button takes afterwards.
  await elsewhere.getByRole("button", { name: "Track", exact: true, disabled: false }).click();
  await elsewhere.getByRole("button", { name: "Tracked" }).waitFor();
  const [signal] = await rowsAs<Record<string, number>>("pro", `signals?id=eq.${sampleIds.openSignal}`);
  const { entry_price: published = 0, stop_loss: stop = 0, take_profit_1: target = 0 } = signal ?? {};
  const copies = `copied_signals?signal_id=eq.${sampleIds.openSignal}&user_id=eq.${sampleIds.users.pro}`;
  const [copy] = await rowsAs<Record<string, number>>("pro", copies);
  // The trade has been running for two hours. The follower's result counts only from now on.
  const entry = copy?.entry_price ?? 0;
  // Without a row for the copy, `entry` is 0 and this fails. A strictly higher entry also makes
  // the follower's result differ from the signal's own, so the figures below can tell the two
  // apart.
  expect(entry).toBeGreaterThan(published);
  await elsewhere.getByText(`Tracked at ${entry.toFixed(5)}`).waitFor();
  await tellBackend("price", { symbol: "EUR/USD", price: target });

  // With an entry of 1.1000, a stop of 1.0950 and a target of 1.1100, the page has to show +0.91%
  // and a ratio of 0.0100 / 0.0050 = 2.00.
  const percent = ((target - entry) / entry) * 100;
  const trade = trades(page)
    .getByRole("listitem")
    .filter({ hasText: `TP:${target.toFixed(5)}` });
  await trade.getByText("LONG").waitFor();
  await trade.getByText(`+${percent.toFixed(2)}%`, { exact: true }).waitFor();
  await trade.getByText(((target - entry) / (entry - stop)).toFixed(2), { exact: true }).waitFor();

  const edit = trade.getByRole("button", { name: "Edit reflection" });
  const lessons = trade.getByLabel("Lessons Learned");
  const save = trade.getByRole("button", { name: "Save" });
  await edit.click();
  await trade.getByRole("button", { name: "Modified" }).click();
  await lessons.fill("Patience paid.");
  await save.click();
  await said(page, "Trade updated");
  await trade.getByText("Patience paid.").waitFor();
  // Saving has to give the focus back to the button that opened the form. That may happen a moment
  // after the message, hence the poll.
  await expect.poll(() => edit.evaluate((button) => button === document.activeElement)).toBe(true);
  await edit.click();
  // An emptied field has to be stored as null, not as an empty text.
  await lessons.fill("");
  await save.click();
  const stored = `trade_journal?signal_id=eq.${sampleIds.openSignal}&select=execution_status,mistake_category,lessons_learned`;
  await expect
    .poll(() => rowsAs("pro", stored))
    .toEqual([{ execution_status: "modified", mistake_category: null, lessons_learned: null }]);
  expect(await page.evaluate(() => "stayed" in window)).toBe(true);
});

it("exports every closed trade, whatever is shown, to members only", async () => {
  const page = await visit("/journal", { as: "trader" });
  const all = (await page.getByRole("tab", { name: /^All/ }).innerText()).match(/\d+/)?.[0];
  await openTab(page, /^Losses/);
  // Waits until the list has really been narrowed, or the export could run while everything is
  // still shown.
  await expect.poll(() => trades(page).getAttribute("aria-label")).not.toBe(`${all} closed trades`);
  await page.getByRole("button", { name: "Export" }).click();
  // The wait begins before the click, so a quick download can't be missed.
  const download = page.waitForEvent("download");
  await page.getByRole("menuitem", { name: "Export as CSV" }).click();
  const lines = (await readFile(await (await download).path(), "utf8")).split("\n");
  // One line holds the column names: 12 trades give 13 lines.
  expect(lines.length - 1).toBe(Number(all));
  await said(page, "Trades exported as CSV");

  const free = await visit("/journal", { as: "follower" });
  await free.getByRole("button", { name: "Export" }).click();
  await free.waitForURL("**/pricing");
});

it("doesn't pass off trades that can't be read as none", async () => {
  expectComplaint(/Failed to load resource/);
  const page = await visit("/journal/analytics/performance", {
    as: "pro",
    // The failure is arranged on the blank tab, before the page can send its first request.
    before: (blank) => failUntilRetry(blank, "**/rest/v1/trade_journal*"),
  });
  await page.getByText(/^Your trades couldn't be read/).waitFor();
  await page.getByRole("button", { name: "Export", disabled: true }).waitFor();
  await page.getByRole("link", { name: "Back to journal" }).click();
  await said(page, "Failed to load journal entries.");
  await press(page, "Try again");
  const all = (await trades(page).getAttribute("aria-label"))?.split(" ")[0];
  await page.getByText(/^Showing/).scrollIntoViewIfNeeded();
  // A name of "57 closed trades" yields "57", and the last item has to carry that position once
  // scrolling has brought in the rest. Both sides are strings.
  await expect.poll(() => trades(page).getByRole("listitem").last().getAttribute("aria-posinset")).toBe(all);
});
