/*
 * Takes signals through their whole life in the provider's manager: publishing, filling, editing,
 * closing, cancelling and deleting. Prices are sent to the backend by the tests themselves, so
 * that each order fills or ends at a known moment. Other pages stay open beside the manager, to
 * show that followers and readers learn of a change without reloading. Some tests hold back or
 * drop answers on the way, and check that a signal is neither stored twice nor changed on the
 * strength of an outdated list.
 */
import type { Locator, Page } from "playwright-core";
import { expect, it } from "vitest";
import { idOf, sampleIds } from "../backend/seed/sample-ids";
import { bell, settledUnread, unread } from "./bell";
import { fillIn, newSignal } from "./publish-form";
import { choose, press, said } from "./steps";
import { rowsAs, tellBackend } from "./tell-backend";
import { expectComplaint, useBrowser, visit, visitRecord } from "./visit";

useBrowser();

const manager = () => visit("/provider/signals", { as: "provider" });

/**
 * Takes the topmost row with this text, because a provider can have several signals in the same
 * instrument. The row is looked up again at each use, so it may point to another signal once a
 * newer one is listed above.
 */
const rowOf = (page: Page, asset: string) =>
  page.getByRole("list", { name: "My signals" }).getByRole("listitem").filter({ hasText: asset }).first();

/**
 * The menu item is looked for on the whole page, since an open menu needn't be part of the row.
 */
async function chooseAction(page: Page, asset: string, action: string): Promise<void> {
  await rowOf(page, asset).getByRole("button", { name: "Signal actions" }).click();
  await page.getByRole("menuitem", { name: action }).click();
}

it("takes signals from the dialog to their end while a follower hears of them", async () => {
  const follower = await visit("/signals-explorer", { as: "follower" });
  const provider = await manager();
  await rowOf(provider, "EUR/USD").waitFor();
  await bell(follower).waitFor();
  // The base for the count below. It has to be settled before the signal is published, or late
  // notifications of older events would be counted as new ones.
  const before = await settledUnread(follower);
  // Leaves a mark on the window that a reload would wipe out. It is checked near the end, and so
  // proves that all the changes in the list came in without one.
  await provider.evaluate(() => Object.assign(window, { stayed: true }));

  await newSignal(provider).click();
  await provider.getByRole("radio", { name: "SELL / SHORT" }).click();
  await fillIn(provider, { asset: "nzd/cad", target: "0.81", stop: "0.83" });
  await provider.getByText("There is no price of NZD/CAD.").waitFor();
  // The double click must publish once: a second signal would raise the follower's count by more
  // than 2 and put another row into the list.
  await provider.getByRole("button", { name: "Publish SELL Signal" }).dblclick();
  await provider.getByText("Signal published!").waitFor();
  await expect.poll(() => unread(follower)).toBe(before + 2); // the alert, and the post in the channel
  await follower.getByRole("link", { name: "NZD/CAD" }).waitFor();
  await rowOf(provider, "NZD/CAD").getByText("Active").waitFor();
  // No entry was typed and there is no price to take, yet the signal has one: 0.82, halfway
  // between the target of 0.81 and the stop of 0.83.
  await rowOf(provider, "NZD/CAD").getByText("0.82", { exact: true }).waitFor();
  expect(await provider.getByRole("listitem").filter({ hasText: "NZD/CAD" }).count()).toBe(1);

  // The next form only keeps the direction, and the order type can still change that.
  await newSignal(provider).click();
  await provider.getByRole("radio", { name: "SELL / SHORT", checked: true }).waitFor();
  expect(await provider.getByRole("textbox", { name: "Asset", exact: true }).inputValue()).toBe("");
  // The form opens as a sale, and "Buy Limit" turns it around. That is why the button now reads
  // BUY.
  await fillIn(provider, { type: "Buy Limit", asset: "AUD/NZD", entry: "1.08", target: "1.09", stop: "1.07" });
  await provider.getByRole("button", { name: "Publish BUY Signal" }).click();
  await rowOf(provider, "AUD/NZD").getByText("Pending").waitFor();

  // A buy limit fills once the price has fallen to its entry: 1.0799 is just below 1.08, so the
  // order becomes active.
  await tellBackend("price", { symbol: "AUD/NZD", price: 1.0799 });
  await rowOf(provider, "AUD/NZD").getByText("Active").waitFor();
  // Just above the target of 1.09, which ends the signal as won without the provider's doing.
  await tellBackend("price", { symbol: "AUD/NZD", price: 1.0901 });
  await rowOf(provider, "AUD/NZD").getByText("Won").waitFor();
  // Without a price of NZD/CAD nothing can confirm a result, so the provider names it. It is
  // stored, but stays out of the record, and therefore out of the follower's recently closed
  // signals below.
  await chooseAction(provider, "NZD/CAD", "Close Signal");
  await provider.getByText("your result is stored, but doesn't count in your record").waitFor();
  await provider.getByRole("button", { name: "Win" }).click();
  await provider.getByRole("button", { name: "Close Signal" }).click();
  await rowOf(provider, "NZD/CAD").getByText("Won").waitFor();
  expect(await provider.evaluate(() => "stayed" in window)).toBe(true);
  const dashboard = await visit("/dashboard", { as: "follower" });
  const ended = dashboard.getByRole("region", { name: /^Recently Closed/ });
  // Shows that the region is filled. Only then does a count of 0 for the other signal say
  // anything.
  await ended.getByText("AUD/NZD").first().waitFor();
  expect(await ended.getByText("NZD/CAD").count()).toBe(0);

  const address = `/community/groups/${idOf("channel/northline")}`;
  await (await visitRecord(address, { as: "provider" })).getByText("Sending as Northline FX").waitFor();
  const channel = await visitRecord(address, { as: "follower" });
  await channel.getByRole("link", { name: "New signal: NZD/CAD SELL" }).click();
  await channel.getByRole("heading", { name: "NZD/CAD" }).first().waitFor();
});

/** Waits until a toast is shown above the button, which it mustn't cover: it is pressed next. */
async function saidAbove(button: Locator, text: string): Promise<void> {
  const toast = button.page().locator("[data-sonner-toast]", { hasText: text });
  // The space from the lower edge of the toast to the upper edge of the button. A toast at y 600
  // with a height of 50 over a button at 660 gives 10, and an overlap gives a negative number. As
  // long as one of them isn't there, the result is null and the poll goes on.
  const gap = async () => {
    const [above, below] = await Promise.all([toast.boundingBox(), button.boundingBox()]);
    return above && below && below.y - above.y - above.height;
  };
  // Polls because the toast moves into its place, and may lie over the button on the way.
  await expect.poll(gap).toBeGreaterThanOrEqual(0);
}

it("leaves the button free when it asks for an instrument and suggests some", async () => {
  const page = await visit("/provider/signals", { as: "provider", width: 390, hasTouch: true });
  await newSignal(page).click();
  const button = page.getByRole("button", { name: "Publish BUY Signal" });
  // Pressed with an empty form, which has to bring up both the suggestions and the toast. On a
  // screen this narrow they compete for the space around the button.
  await button.click();
  await page.getByRole("dialog", { name: "Suggested instruments" }).waitFor();
  await saidAbove(button, "Asset is required");
});

it("publishes a signal once when the answer gets lost, however often it is tried", async () => {
  expectComplaint(/net::ERR_FAILED|Error creating signal|status of 409/);
  const page = await visit("/provider/signals", { as: "provider", width: 390, hasTouch: true });
  await rowOf(page, "EUR/USD").waitFor();
  let answersLost = 0;
  // The signal is stored, but the backend's answer doesn't arrive.
  await page.route(/rest\/v1\/signals\?(.*&)?(id=eq|select=\*$)/, async (route) => {
    // Two answers get lost, and the first press ends in the message that the backend isn't
    // answering. Later requests pass, so the second press can succeed.
    if (answersLost >= 2) return route.continue();
    answersLost++;
    // The request really reaches the backend here, and only its answer is dropped. Aborting
    // without this line would store nothing, and the test could no longer tell a repeated signal
    // from a first one.
    await route.fetch();
    await route.abort();
  });
  await newSignal(page).click();
  await fillIn(page, { asset: "CAD/JPY", target: "120", stop: "100" });
  const button = page.getByRole("button", { name: "Publish BUY Signal" });
  await button.click();
  await saidAbove(button, "Vornacle isn't answering right now.");
  await button.click();
  await page.getByText("Signal published!").waitFor();
  await rowOf(page, "CAD/JPY").waitFor();
  // Asks the table and not the page, since a list could hide a duplicate.
  expect(await rowsAs("provider", "signals?asset=eq.CAD/JPY&select=id")).toHaveLength(1);
  // Guards the test itself: if the pattern of the route no longer matched, no answer would be
  // lost, and everything above would pass without proving anything.
  expect(answersLost).toBe(2);
});

it("changes, closes and deletes what still waits, and says when it is too late", async () => {
  expectComplaint(/status of 404/); // the address of a record has no file of its own
  expectComplaint(/status of 400/); // a result that the market contradicts
  // Another user has the signal open all the while and must see on that page that it gets deleted.
  const reader = await visit(`/signals/${idOf("signal/northline/EUR/GBP")}`, { as: "trader" });
  const page = await manager();
  // Hides the imported function of the same name within this test. Here it means an action in a
  // signal's menu, not an option of a filter.
  const choose = (asset: string, action: string) => chooseAction(page, asset, action);

  await choose("EUR/GBP", "Edit Signal");
  await page.getByRole("button", { name: "Save & Notify" }).click();
  await page.getByText("No changes to save").waitFor();
  await page.getByLabel("Stop Loss").fill("0.862");
  await page.getByRole("button", { name: "Save & Notify" }).click();
  await page.getByText("For non-market orders: entry price is required.").waitFor();
  // These three prices agree with each other (0.81 < 0.82 < 0.83), but the hint awaited below also
  // wants the market's price between stop and target.
  await page.getByLabel("Entry Price").fill("0.82");
  await page.getByLabel("Stop Loss").fill("0.81");
  await page.getByLabel("Take Profit 1").fill("0.83");
  await page.getByText("an order that fills at once needs that price between").waitFor();
  // A set that is accepted: the stop of 0.8501 lies below the entry of 0.85989, and the target of
  // 0.86397 above it.
  await page.getByLabel("Entry Price").fill("0.85989");
  await page.getByLabel("Take Profit 1").fill("0.86397");
  await page.getByLabel("Stop Loss").fill("0.8501");
  await page.getByRole("button", { name: "Save & Notify" }).click();
  await page.getByText("Signal updated -- followers have been notified").waitFor();
  await rowOf(page, "EUR/GBP").getByText("0.8501").waitFor();

  await choose("EUR/GBP", "Delete Signal");
  await page.getByRole("button", { name: "Delete & Notify" }).click();
  await page.getByText("Signal deleted -- followers have been notified").waitFor();
  // The stop loss identifies the deleted signal, as the name of the instrument could also stand in
  // other rows.
  await page.getByText("0.8501").waitFor({ state: "detached" });
  await reader.getByText("This signal was deleted.").waitFor();

  // The list still shows the signal as pending, though the market has reached its entry.
  let release = () => {};
  // The function given to a Promise runs at once, so release already holds the real resolver when
  // the route is set up. Until it is called, reads of the list that match the route hang.
  const held = new Promise<void>((resolve) => {
    release = resolve;
  });
  // The list has to be loaded before the route holds it back, or there would be no row to act on.
  await rowOf(page, "USD/CHF").getByText("Pending").waitFor();
  await page.route(/signals\?select=\*/, async (route) => {
    await held;
    await route.continue();
  });
  // Fills the order in the backend while the page still believes it to be pending. Cancelling is
  // offered there, but has to fail and give the reason.
  await tellBackend("price", { symbol: "USD/CHF", price: 0.8875 });
  await choose("USD/CHF", "Cancel Signal");
  await page.getByText("Failed to cancel signal").waitFor();
  await page.getByText("This signal was triggered or ended in the meantime.").waitFor();
  // Lets the held reads go, and the row catches up with what the backend has known since the price
  // came in.
  release();
  await rowOf(page, "USD/CHF").getByText("Active").waitFor();

  // A result that the market contradicts is refused.
  await choose("USD/CHF", "Close Signal");
  await page.getByRole("button", { name: "Loss", pressed: true }).waitFor();
  // Goes against the preselected loss. The backend compares the choice with the price of 0.8875
  // and refuses it, naming the result that it would accept.
  await page.getByRole("button", { name: "Breakeven" }).click();
  await page.getByRole("button", { name: "Close Signal" }).click();
  await page.getByText('USD/CHF is at 0.8875: this signal closes as "Loss" (-0.13%)').waitFor();
  await choose("USD/CHF", "Close Signal");
  // The refused choice isn't kept: the dialog suggests the loss again, and this time it is left as
  // it is.
  await page.getByRole("button", { name: "Loss", pressed: true }).waitFor();
  await page.getByRole("button", { name: "Close Signal" }).click();
  await rowOf(page, "USD/CHF").getByText("Loss", { exact: true }).waitFor();
});

it("keeps an unfinished signal for every publish dialog and over a reload", async () => {
  const page = await manager();
  // The second way to the dialog. newSignal only looks in the main part of the page, so the two
  // buttons can't be mixed up.
  const sidebarButton = page.getByRole("complementary").getByRole("button", { name: "New Signal" });
  const stop = page.getByLabel("Stop Loss");
  await newSignal(page).click();
  await fillIn(page, { type: "Sell Limit", asset: "EUR/CAD", entry: "1.47", target: "1.46", stop: "1.480" });
  // Enter leaves the comment's field and doesn't publish the signal.
  await page.getByLabel("Short comment").press("Enter");
  await press(page, "Advanced Options");
  await page.getByRole("switch", { name: "Free Signal" }).click();
  await page.getByRole("button", { name: "Close" }).click();

  await sidebarButton.click();
  // Typed as "1.480" in the other dialog, the price comes back as "1.48": the draft carries over
  // the number and not the characters.
  await expect.poll(() => stop.inputValue()).toBe("1.48");
  await page.getByText("Visible to paid subscribers only").waitFor(); // nobody publishes it so unseen
  await stop.fill("1.475");
  // The reload mustn't come before the draft has been written. Session storage survives a reload
  // of the same tab, so what is in it now is what the form gets back.
  await expect.poll(() => page.evaluate(() => sessionStorage.getItem("signal-draft"))).toContain("1.475");
  await page.reload();

  await newSignal(page).click();
  await page.getByRole("radio", { name: "SELL / SHORT", checked: true }).waitFor();
  expect(await page.getByRole("textbox", { name: "Asset", exact: true }).inputValue()).toBe("EUR/CAD");
  expect(await stop.inputValue()).toBe("1.475");
});

it("shows fifty signals at a time, and finds those that stand further down", async () => {
  // The expected numbers come from the table, so that the test doesn't depend on how many signals
  // there are at the moment.
  const stored = await rowsAs("provider", `signals?provider_id=eq.${sampleIds.provider}&select=asset,status`);
  const total = stored.length;
  const cancelled = stored.filter(({ status }) => status === "cancelled").map(({ asset }) => String(asset));
  const page = await manager();
  const rows = page.getByRole("list", { name: "My signals" }).getByRole("listitem");
  const listed = (count: number) => expect.poll(() => rows.count()).toBe(count);
  await said(page, `Showing 1-50 of ${total}`);
  await press(page, "Next page");
  // Holds as long as there are between 51 and 100 signals: with 120, the second page would show 50
  // and not 70.
  await listed(total - 50);

  await choose(page, "Filter by signal status", "Cancelled");
  await listed(cancelled.length);
  const [wanted = ""] = cancelled;
  // Typed in small letters, to show that the search doesn't mind the case. The expected count
  // compares the names as they are stored.
  await page.getByLabel("Search signals by asset").fill(wanted.toLowerCase());
  await listed(cancelled.filter((asset) => asset === wanted).length);
  // The search text is still set, so both conditions apply together, and nothing satisfies them.
  await choose(page, "Filter by signal status", "Expired");
  await said(page, "No signals found");
  // The figures count all signals, whatever the filters show.
  await page.locator(".bg-card").filter({ hasText: "Total" }).getByText(String(total), { exact: true }).waitFor();
});
