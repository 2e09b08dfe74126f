/*
 * Checks the member's dashboard as users of different plans see it: new signals arriving live,
 * saving, pinning and copying, failed reads, and the Pro tools. Small locators narrow each lookup
 * to one named region of the page, so equal buttons elsewhere don't interfere. Expectations are
 * mostly relative to a count taken beforehand, because the stored data decides how much is there
 * at the start. What has to be in place before the page's own scripts run, such as the tone
 * recorder, a fake clock or a stored preference, is passed to visit() as before.
 */
import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { planPrices } from "../core/backend/plan-prices.gen";
import { bell, remindBeforehand, settledUnread, unread } from "./bell";
import { fillIn, newSignal } from "./publish-form";
import { answerBusy, failUntilRetry, letTimePass, said, saidAndClosed } from "./steps";
import { expectComplaint, useBrowser, visit } from "./visit";

useBrowser();

const section = (page: Page, name: string | RegExp) => page.getByRole("region", { name });
const actNow = (page: Page) => section(page, /^Signals to Act On Now/);
/**
 * Narrows to the entries of one region. Where a pattern is given as the name, it fixes only the
 * beginning, so text that follows the title doesn't matter.
 */
const cards = (page: Page, name: string | RegExp) => section(page, name).getByRole("listitem");

/** Records every tone that the page plays. */
const listen = (page: Page) =>
  page.addInitScript(() => {
    // The original start is kept and called with the same oscillator, so the tone still plays.
    // This needs a plain function, since an arrow function would have no oscillator as its this.
    const { start } = OscillatorNode.prototype;
    OscillatorNode.prototype.start = function (when) {
      // The counter lives on the window, where the test can read it. It is undefined at first, so
      // the first tone makes it 0 + 1 = 1.
      Object.assign(window, { tones: Number(Reflect.get(window, "tones") ?? 0) + 1 });
      start.call(this, when);
    };
  });

it("lets a follower see and hear of a new signal at once, and act on it after the next look", async () => {
  await remindBeforehand("trader");
  const follower = await visit("/dashboard", { as: "trader", before: listen });
  const provider = await visit("/provider/signals", { as: "provider" });
  // The page must have its first signals before anything is published, or the new one could come
  // with the initial load and not as news.
  await cards(follower, /^Signals to Act On Now/)
    .first()
    .waitFor();
  await bell(follower).waitFor();
  // The number of unread notices depends on the stored data, so it is taken once it no longer
  // moves and only the increase is checked.
  const before = await settledUnread(follower);

  await newSignal(provider).click();
  await provider.getByRole("radio", { name: "SELL / SHORT" }).click();
  // For a sale the target lies below the stop, here 0.79 against 0.83. The pair is typed in small
  // letters and shown in capitals.
  await fillIn(provider, { asset: "nzd/cad", target: "0.79", stop: "0.83" });
  await provider.getByRole("button", { name: "Publish SELL Signal" }).click();

  await said(follower, "New signal received!");
  await said(follower, "NZD/CAD - SELL");
  // Exactly one tone: a signal that is handled twice would ring twice.
  await expect.poll(() => follower.evaluate(() => Reflect.get(window, "tones"))).toBe(1);
  await expect.poll(() => unread(follower)).toBe(before + 2); // the alert, and the post in the channel
  await actNow(follower).getByRole("link", { name: "NZD/CAD" }).waitFor();
});

it("shows free members two signals, and keeps what they save, pin and copy", async () => {
  const page = await visit("/dashboard", { as: "follower" });
  // Reading the clipboard below is refused without this permission.
  await page.context().grantPermissions(["clipboard-read", "clipboard-write"]);
  await page.getByText(/^\d+ more actionable signals available$/).waitFor();
  expect(await actNow(page).getByRole("link", { name: /Entry/ }).count()).toBe(2);

  await actNow(page).getByRole("button", { name: "Copy signal" }).first().click();
  await said(page, "Signal copied to clipboard");
  const copied = await page.evaluate(() => navigator.clipboard.readText());
  expect(copied).toMatch(/^(BUY|SELL) \S+ @ [\d.]+ SL: [\d.]+ TP: [\d.]+ — via Vornacle$/);

  const save = actNow(page).getByRole("button", { name: "Save signal" });
  // A saved signal's button changes its name and so moves from one locator to the other. That is
  // why save.first() is the next unsaved signal each time, and why saved can be counted.
  const saved = actNow(page).getByRole("button", { name: "Remove saved signal" });
  const savedBefore = await saved.count();
  expectComplaint(/status of 503/);
  // Only adding a bookmark is refused. Reading them goes on, so the count after the failure
  // reflects the real state.
  await page.route(/rest\/v1\/bookmarks/, (route) =>
    route.request().method() === "POST" ? answerBusy(route) : route.continue(),
  );
  await save.first().click();
  await said(page, "Couldn't change the bookmark");
  expect(await saved.count()).toBe(savedBefore);
  await page.unroute(/rest\/v1\/bookmarks/);
  await save.first().click();
  await said(page, "Signal bookmarked");
  await expect.poll(() => saved.count()).toBe(savedBefore + 1);

  const closed = cards(page, /^Recently Closed/);
  // The address identifies the card, as its position is about to change: pinning moves the last
  // one to the top.
  const last = await closed.last().getByRole("link").getAttribute("href");
  await closed.last().getByRole("button", { name: "Pin signal" }).click();
  await expect.poll(() => closed.first().getByRole("link").getAttribute("href")).toBe(last);

  // After a reload nothing remains of the page's memory, so the bookmark and the pin must have
  // been stored.
  await page.reload();
  await expect.poll(() => saved.count()).toBe(savedBefore + 1);
  expect(await closed.first().getByRole("link").getAttribute("href")).toBe(last);
});

it("shows no signals to act on while they can't be read, and leaves the rest alone", async () => {
  // The clock has to be replaced before the page sets its timers. Then 20 seconds can pass without
  // waiting for them.
  const page = await visit("/dashboard", { as: "trader", before: (opened) => opened.clock.install() });
  const links = actNow(page).getByRole("link");
  await links.first().waitFor();
  expectComplaint(/status of 503/);
  await failUntilRetry(page, /rest\/v1\/signals\?.*status=in/, answerBusy);
  await letTimePass(page, 20_000, actNow(page).getByText("Couldn't load signals"));
  // Signals from the last good read must not stay in view, since somebody could act on outdated
  // prices. The closed ones are read separately and remain.
  expect(await links.count()).toBe(0);
  expect(await cards(page, /^Recently Closed/).count()).toBeGreaterThan(0);

  await actNow(page).getByRole("button", { name: "Try again" }).click();
  await links.first().waitFor();
});

it("sizes trades by the risk that a Pro member has just set", async () => {
  const page = await visit("/dashboard", { as: "pro" });
  const tools = section(page, "Pro Tools");
  await page.getByRole("button", { name: "Pro", exact: true }).click();
  await tools.getByText("$100/trade · $10,000 acct").waitFor();

  await tools.getByRole("button", { name: "Risk Settings" }).click();
  await page.getByLabel("Account Size ($)").fill("20000");
  // One key press moves the slider by one step, from 1% to 1.25%. With the new account size that
  // makes 20,000 × 0.0125 = $250 a trade, where it was 10,000 × 0.01 = $100.
  await page.getByLabel("Risk per Trade").press("ArrowRight");
  await page.getByRole("button", { name: "Save Settings" }).click();
  await said(page, "Risk settings updated");
  await tools.getByText("$250/trade · $20,000 acct").waitFor();
  await tools.getByText("1.25%", { exact: true }).waitFor();

  await page.reload();
  await tools.getByText("$250/trade · $20,000 acct").waitFor();
});

it("keeps the Pro tools out of reach when the plan has ended", async () => {
  const page = await visit("/dashboard", {
    as: "trader",
    // The preference says that Pro mode is on, as it may after a plan has ended. The plan has to
    // outweigh it.
    before: (opened) => opened.addInitScript(() => localStorage.setItem("vn-pro-mode", "true")),
  });
  const tools = section(page, "Pro Tools");
  const unlock = tools.getByRole("button", { name: "Unlock Pro" });
  await unlock.first().waitFor();
  expect(await page.getByRole("button", { name: "Pro", exact: true }).getAttribute("aria-pressed")).toBe("false");

  await tools.getByRole("button", { name: `Unlock Rid Ariror Uziv — $${planPrices.pro.usd}/mo` }).focus();
  const reached = new Set<string>();
  // Walks on with the keyboard, because covered controls can be out of the mouse's reach and still
  // take the focus.
  for (let press = 0; press < 4; press++) {
    await page.keyboard.press("Tab");
    reached.add(await page.evaluate(() => document.activeElement?.textContent ?? ""));
  }
  expect([...reached].filter((text) => text.includes("size"))).toEqual([]);
  // Proves that the walk really went through the locked tools. Without it, the check above would
  // also pass if Tab had led elsewhere.
  expect([...reached]).toContain("Unlock Pro");

  const prompt = "Upgrade to Pro for advanced dashboard features";
  await unlock.first().click();
  // The first prompt must be gone before the next click, or it would be taken for the answer to
  // that one.
  await saidAndClosed(page, prompt);
  await page.getByRole("button", { name: "Pro", exact: true }).click();
  await said(page, prompt);
  await page.getByRole("button", { name: "Upgrade", exact: true }).first().click();
  await page.waitForURL("**/pricing");
});
