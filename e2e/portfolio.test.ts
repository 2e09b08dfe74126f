/*
 * Checks the portfolio page for users with different memberships, and the tracking of signals that
 * feeds it. Some journeys prepare or count rows as the signed-in user through `tablesAs` and then
 * compare them with the page. Others act on the page alone, with a second window or a failing
 * request to bring about states that a single undisturbed visit wouldn't reach.
 */
import { expect, it } from "vitest";
import { sampleIds } from "../backend/seed/sample-ids";
import { grouped } from "../ui/format/counts";
import { answerBusy, failUntilRetry, openTab, press } from "./steps";
import { tablesAs } from "./tables-as";
import { expectComplaint, useBrowser, visit, visitRecord } from "./visit";

useBrowser();

it("holds a signal from when it is tracked until the copy is taken back", async () => {
  // The browser logs the refused second copy as an error, so that message has to be announced
  // before it occurs.
  expectComplaint(/status of 409/);
  const page = await visitRecord(`/signals/${sampleIds.openSignal}`, { as: "pro" });
  const elsewhere = await visitRecord(`/signals/${sampleIds.openSignal}`, { as: "pro" });
  const track = { name: "Track", exact: true, disabled: false };
  // The second window must offer "Track" before the first one uses it. Loaded later, it would
  // already say "Tracked", and the conflict would not come about.
  await elsewhere.getByRole("button", track).waitFor();
  await page.getByRole("button", track).click();
  await page.getByText("Signal saved! It will be logged to your journal when it closes.").waitFor();
  await elsewhere.getByRole("button", track).click();
  await elsewhere.getByText("Signal already copied").waitFor();
  // After the refusal the outdated window corrects itself and shows the state that the first one
  // brought about.
  await elsewhere.getByRole("button", { name: "Tracked" }).waitFor();

  await page.getByRole("link", { name: "Portfolio" }).click();
  await page.getByText("Portfolio Equity Curve").waitFor();
  await openTab(page, "Positions");
  const positions = page.getByRole("region", { name: "Active Positions" });
  await positions.getByRole("link", { name: "Open EUR/USD" }).click();
  await page.getByRole("button", { name: "Tracked" }).click();
  await page.getByText("Signal removed from copy list").waitFor();
  await page.getByRole("link", { name: "Portfolio" }).click();
  await openTab(page, "Positions");
  // Another position has to be listed first, or the count of zero below could come from a list
  // that hasn't loaded.
  await positions.getByRole("listitem").first().waitFor();
  // The old list may be shown until it has been read again.
  await expect.poll(() => positions.getByText("EUR/USD").count()).toBe(0);
});

it("sums up all signals of the followed providers, not only the newest", async () => {
  const tables = await tablesAs("elite");
  const follows = await tables.from("provider_followers").select("provider_id").eq("user_id", sampleIds.users.elite);
  const followed = (follows.data ?? []).map(({ provider_id }) => provider_id);
  // With `head` the answer carries the exact count and no rows, so a limit on rows per answer
  // can't falsify it.
  const all = tables.from("signals").select("id", { count: "exact", head: true }).in("provider_id", followed);
  const { count } = await all.throwOnError();
  // The comparison needs many signals to mean something: with few of them, a sum over the newest
  // alone could be the same.
  expect(count).toBeGreaterThan(50);

  const page = await visit("/portfolio", { as: "elite" });
  const figures = page.locator("dl").first();
  await figures.getByText(grouped(count ?? 0), { exact: true }).waitFor();
  await page.getByRole("button", { name: "ALL", exact: true }).click();
  const total = await figures.getByText(/^[+-][\d.]+%$/).textContent();
  // The search starts at the parent of the chart's heading, so the same percentage must stand
  // there too, not just among the figures.
  await page
    .getByText("Portfolio Equity Curve")
    .locator("..")
    .getByText(total ?? "", { exact: true })
    .waitFor();
});

it("takes one saved signal away for a double click, and leaves the next that comes under the pointer", async () => {
  const page = await visit("/portfolio", { as: "elite" });
  await openTab(page, "Positions");
  // Prices aren't rounded to cents, or a currency pair would seem to end where it began.
  const closed = page.getByRole("region", { name: "Recent Closed Trades" });
  await closed
    .getByText(/^\d\.\d{3,5} → \d\.\d{3,5}$/)
    .first()
    .waitFor();
  const saved = page.getByRole("region", { name: "Saved Signals" });
  const remove = saved.getByRole("button", { name: /^Remove/ });
  // The pointer is put over the first button once. `mouse.down` and `mouse.up` then act at that
  // spot, whatever has moved there, while `click()` would look for the button again.
  await remove.first().hover();
  const signals = () => saved.getByRole("link").evaluateAll((links) => links.map((link) => link.getAttribute("href")));
  // At least three saved signals are needed: one to remove, one that moves up, and one to remove
  // afterwards.
  const [first, next, last] = await signals();
  // The first round clicks and waits until `first` has left the list. The second has no `gone`, so
  // it sends the other half of the double click at once, now over `next`.
  for (const [clickCount, gone] of [[1, first], [2]] as const) {
    await page.mouse.down({ clickCount });
    await page.mouse.up({ clickCount });
    if (gone) await expect.poll(signals).not.toContain(gone);
  }
  // With `next` and `last` in front, the second button belongs to `last`. Its removal is an
  // ordinary click and shows that the list still works; by then a wrong removal of `next` would
  // have had time to show.
  await remove.nth(1).click();
  await expect.poll(signals).not.toContain(last);
  expect((await signals())[0]).toBe(next);
});

it("is closed to a free membership, whatever it follows", async () => {
  const page = await visit("/portfolio", { as: "follower" });
  await page.getByRole("heading", { name: "Portfolio tracking is part of Pro" }).waitFor();
  expect(await page.getByRole("link", { name: "See plans" }).getAttribute("href")).toBe("/pricing");
  expect(await page.getByRole("tab").count()).toBe(0);
});

it("keeps what somebody has saved in sight when they follow nobody any more", async () => {
  const follows = (await tablesAs("elite")).from("provider_followers");
  // The rows are deleted as the user, and the filter confines this to their own follows; the saved
  // signals stay.
  await follows.delete().eq("user_id", sampleIds.users.elite).throwOnError();
  const page = await visit("/portfolio", { as: "elite" });
  await page.getByText("No Subscriptions Yet").waitFor();
  await page.getByRole("region", { name: "Saved Signals" }).getByRole("listitem").first().waitFor();
});

it("sends nobody to the plans because their membership can't be read", async () => {
  expectComplaint(/status of 503/);
  const page = await visit("/portfolio", {
    as: "pro",
    // The failure is set up before the page loads, so that the very first reading of the
    // membership meets it.
    before: (opened) => failUntilRetry(opened, /profiles\?select=subscription_tier/, answerBusy),
  });
  await page.getByText("Couldn't check your membership").waitFor();
  // A membership that couldn't be read must not be taken for a free one, which would be shown the
  // link to the plans.
  expect(await page.getByRole("link", { name: "See plans" }).count()).toBe(0);
  await press(page, "Try again");
  await page.getByText("Portfolio Equity Curve").waitFor();
});
