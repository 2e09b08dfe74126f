/*
 * Follows signals from publication to the alerts that three members see and the one letter that a
 * member gets. Two members first switch one kind of alert off, then a provider publishes five
 * signals and prices move the first of them through its life. The lists on the open pages are
 * compared first, the mail after that.
 */
import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { idOf } from "../backend/seed/sample-ids";
import { press, said } from "./steps";
import { tablesAsBackend } from "./tables-as";
import { mailsTo, rowsAs, tellBackend } from "./tell-backend";
import { type Account, useBrowser, visit } from "./visit";

useBrowser();

/**
 * Buys at 100 with a target of 110, which makes the "+10.00 %" expected below.
 */
const publish = async (asset: string) => {
  const order = {
    asset,
    direction: "buy",
    order_type: "buy_limit",
    entry_price: 100,
    stop_loss: 95,
    take_profit_1: 110,
  };
  const provider_id = idOf("provider/northline");
  const [signal] = await rowsAs<{ id: string }>("provider", "signals", "POST", {
    provider_id,
    status: "pending",
    ...order,
  });
  return signal?.id;
};

/** The alerts of a signal on the open page, the oldest first. */
const told = async (page: Page, asset: string) => {
  // The page lists the newest first, hence the `reverse`. "FX: New signal NOK/SEK BUY" is cut down
  // to "New signal it", so the expected texts hold for any asset.
  const texts = await page.getByRole("link").filter({ hasText: asset }).allInnerTexts();
  return texts.map((text) => /FX: (.*)/.exec(text)?.[1]?.replace(`${asset} BUY`, "it")).reverse();
};

it("tells each member what their plan gives and their switches let through, and of five signals in one letter", async () => {
  const open = (as: Account) => visit("/notifications", { as });
  const [free, trader, elite] = [await open("follower"), await open("trader"), await open("elite")];
  await free.getByRole("switch", { name: "Toggle New Signals In-App" }).click();
  await press(free, "Save Changes");
  await said(free, "Notification preferences saved!");
  const switches = await visit("/alert-settings", { as: "trader" });
  await switches.getByRole("switch", { name: "Toggle Signal Activated" }).click();
  await said(switches, "Alert preferences updated");

  const assets = ["NOK/SEK", "NOK/DKK", "NOK/PLN", "NOK/HUF", "NOK/CZK"];
  const signals: (string | undefined)[] = [];
  for (const asset of assets) signals.push(await publish(asset));
  // The order matters: 100.4 is just above the entry of 100, 99.9 fills the limit order, and 110
  // reaches the target.
  for (const price of [100.4, 99.9, 110]) await tellBackend("price", { symbol: "NOK/SEK", price });

  const [news, near, activated, won] = [
    "New signal it",
    "it is near its entry",
    "it was activated",
    "it reached its target, +10.00 %",
  ];
  // No page is reloaded after publishing, so the alerts have to arrive on pages that are already
  // open.
  await expect.poll(() => told(free, "NOK/SEK")).toEqual([activated, won]);
  await expect.poll(() => told(trader, "NOK/SEK")).toEqual([news, near, won]);
  await expect.poll(() => told(elite, "NOK/SEK")).toEqual([news, near, activated, won]);

  expect(await mailsTo("follower", "alerts")).toEqual([]);
  // Makes the waiting mails three minutes older, so the test needn't wait for them to fall due.
  const due = { created_at: new Date(Date.now() - 180_000).toISOString() };
  await tablesAsBackend().from("alerts_to_send").update(due).eq("way", "email").throwOnError();
  await expect.poll(() => mailsTo("follower", "alerts"), { timeout: 30_000 }).toHaveLength(1);
  const [letter] = await mailsTo("follower", "alerts");
  // The closing quote makes sure that the link ends with the id.
  for (const id of signals) expect(letter?.payload.html).toContain(`/signals/${id}"`);
  expect(letter?.payload.html).toMatch(/\/notifications".*\/unsubscribe\?token=/s);
});
