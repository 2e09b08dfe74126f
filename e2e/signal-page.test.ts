/*
 * Drives a signal's page in a browser and compares what it shows with what the test backend holds.
 * A test opens the page as one account, changes something through `tellBackend`, a table or the
 * page itself, and waits for the text that has to follow. Checks that something is absent come
 * after a wait for something present, because a count of zero is also true of a page that is still
 * loading. The four tests that save a signal use four different accounts, so none counts what
 * another saved.
 */
import { describe, expect, it } from "vitest";
import { idOf, sampleIds } from "../backend/seed/sample-ids";
import { testAddresses } from "./addresses";
import { openTab } from "./steps";
import { tablesAs } from "./tables-as";
import { tellBackend } from "./tell-backend";
import { expectComplaint, useBrowser, visit, visitRecord } from "./visit";

useBrowser();

const waitingSignal = idOf("signal/northline/USD/CHF");

/**
 * Asks the REST interface directly, so the expected prices come from the stored row and not from
 * the page under test. If no row has this id, `row` is undefined and the next line throws.
 */
async function levelsOf(id: string) {
  const address = `${testAddresses.backend}/rest/v1/signals?id=eq.${id}&select=entry_price,take_profit_1`;
  const [row] = await (await fetch(address, { headers: { apikey: "vornacle-public-key" } })).json();
  return { entry: Number(row.entry_price), target: Number(row.take_profit_1) };
}

it("follows price, activation and close of the open signal without a reload", async () => {
  const { entry, target } = await levelsOf(waitingSignal);
  const setPrice = (price: number) => tellBackend("price", { symbol: "USD/CHF", price });
  // Sent before the page opens, so that the signal is still pending at first sight. With an entry
  // of 0.9 this is 0.8991.
  await setPrice(entry * 0.999); // the price has to rise before a sell limit is filled
  const page = await visitRecord(`/signals/${waitingSignal}`, { as: "follower" });
  await page.getByText("Live price").waitFor();
  // A mark on `window` is lost with the document. If it is still there at the end, every change
  // reached the page without a reload.
  await page.evaluate(() => Object.assign(window, { stayed: true }));
  for (const text of ["Pending", "Sell Limit", "Needs to rise"]) await page.getByText(text, { exact: true }).waitFor();
  // The anchors and the capitals matter: "Live price" is on the page at this point and must not
  // match.
  expect(await page.getByText(/^(PnL|LIVE)$/).count()).toBe(0);

  // Just enough to cross the entry from below: 0.9 becomes 0.90009, which fills a sell limit.
  await setPrice(entry * 1.0001);
  for (const text of ["PnL", "LIVE"]) await page.getByText(text, { exact: true }).waitFor();
  await page.getByText((entry * 1.0001).toFixed(5)).waitFor();

  // A sell wins when the price falls, so this goes slightly below the target.
  await setPrice(target * 0.9999);
  await page.getByText(/^WIN \(\+/).waitFor();
  // The close has to be shown at the target itself, not at the price that was sent. For a target
  // of 0.88 the price is 0.87991, but the page must say 0.88000.
  await page.getByText(`From ${entry.toFixed(5)} to ${target.toFixed(5)}`).waitFor();
  expect(await page.getByText("Live price").count()).toBe(0);
  expect(await page.getByText("LIVE", { exact: true }).count()).toBe(0);
  expect(await page.evaluate(() => "stayed" in window)).toBe(true);
});

it("goes by the backend's clock where the device's is an hour ahead", async () => {
  // A price set just now has an age of seconds, which the pattern for "live" or "7s ago" below
  // relies on.
  await tellBackend("price", { symbol: "EUR/USD", price: 1.1 });
  let renewals = 0;
  const page = await visitRecord(`/signals/${sampleIds.openSignal}`, {
    as: "follower",
    before: async (tab) => {
      await tab.addInitScript(() => {
        // The original function is kept first. Otherwise the replacement would call itself without
        // end.
        const { now } = Date;
        Date.now = () => now() + 3_600_000;
      });
      // The listener is attached before the page loads and stays with the tab through the reload,
      // so `renewals` counts over both loads.
      tab.on("request", (request) => {
        if (request.url().includes("grant_type=refresh_token")) renewals += 1;
      });
    },
  });
  await page.getByText("Live price").waitFor();
  await page.getByText(/^(live|\d+s ago)$/).waitFor();
  // The page's clock is an hour ahead, so its session seems to have run out and is renewed once.
  await expect.poll(() => renewals).toBe(1);
  await page.reload();
  await page.getByText("Live price").waitFor();
  // Still one: the reloaded page must not take its renewed session for an expired one again. The
  // wait for the price gives it time to ask before this is checked.
  expect(renewals).toBe(1);
});

it("shows at what price a stop-limit order begins to wait for its entry", async () => {
  const page = await visitRecord(`/signals/${idOf("signal/benali/NATGAS")}`, { as: "follower" });
  await page.getByText("Stop Trigger").waitFor();
  await page.getByText("2.72900", { exact: true }).waitFor();
});

it.each(["site", "shellSite"] as const)("survives a reload on the %s", async (site) => {
  const page = await visitRecord(`/signals/${sampleIds.openSignal}`, { as: "follower", site });
  await page.getByRole("heading", { name: "EUR/USD" }).waitFor();
  await page.reload();
  await page.getByRole("heading", { name: "EUR/USD" }).waitFor();
});

describe("a premium signal", () => {
  const address = `/signals/${sampleIds.premiumSignal}`;
  // Filled by the first test and read by the two after it, so those can't run alone.
  let levels: string[];

  it("shows its levels to a subscriber", async () => {
    const page = await visitRecord(address, { as: "trader" });
    await page.getByText("Take Profit 1").waitFor();
    levels = (await page.locator("dd").allInnerTexts()).filter((text) => /^\d\.\d{5}$/.test(text));
    // With an empty list the comparison in the next tests would find nothing and pass without
    // having checked anything.
    expect(levels.length).toBeGreaterThanOrEqual(3);
  });

  it.each([
    ["follower", address, "Subscribe to unlock"],
    ["visitor", `/s/${sampleIds.premiumSignal}`, "Unlock Full Signal Data"],
  ] as const)("sends none of them to a %s", async (reader, path, invitation) => {
    const answers: Promise<string>[] = [];
    const page = await visitRecord(path, {
      as: reader === "visitor" ? undefined : reader,
      // Listens before the page is opened, so that the first answers are caught too. A body that
      // can't be read any more counts as empty instead of failing the test.
      before: async (tab) =>
        tab.on("response", (answer) => {
          if (answer.url().includes("/rest/v1/signals")) answers.push(answer.text().catch(() => ""));
        }),
    });
    await page.getByText(invitation).waitFor();
    const seen = [await page.content(), ...(await Promise.all(answers))].join();
    // Shows that the signal did arrive, without which the absence of its levels would mean
    // nothing.
    expect(seen).toContain("GBP/USD");
    // Numbers in JSON carry no trailing zeros, so 1.27500 is looked for as 1.275, which also finds
    // the longer form.
    expect(levels.filter((level) => seen.includes(level.replace(/0+$/, "")))).toEqual([]);
  });
});

it("offers tracking in gold, and what was done in outline", async () => {
  const page = await visitRecord(`/signals/${sampleIds.openSignal}`, { as: "moderator" });
  // Asks for the enabled button, so the colour isn't read while it is still disabled. The exact
  // name keeps "Save" from matching "Saved".
  const groundOf = (name: string) =>
    page
      .getByRole("button", { name, exact: true, disabled: false })
      .evaluate((button) => getComputedStyle(button).backgroundColor);
  const plain = await groundOf("Share");
  expect(await groundOf("Track")).not.toBe(plain);
  expect(await groundOf("Save")).toBe(plain);
  for (const [press, done] of [
    ["Track", "Tracked"],
    ["Save", "Saved"],
  ] as const) {
    await page.getByRole("button", { name: press, exact: true }).click();
    // The pointer would otherwise rest on the button, whose colour under the pointer may differ.
    await page.mouse.move(0, 0);
    await expect.poll(() => groundOf(done)).toBe(plain);
  }
});

it("lists what was saved and what is tracked where the dashboard leads, without a membership", async () => {
  const page = await visitRecord(`/signals/${sampleIds.openSignal}`, { as: "admin" });
  for (const press of ["Save", "Track"]) await page.getByRole("button", { name: press, exact: true }).click();
  await page.getByRole("button", { name: "Saved", exact: true }).waitFor();
  await page.getByRole("button", { name: "Tracked", exact: true }).waitFor();

  // A full load drops what the page held in memory, so both lists have to come from what was
  // stored.
  await page.goto(`${testAddresses.site}/dashboard`);
  await openTab(page, "Overview");
  await page.getByRole("link", { name: "My Saved Signals" }).click();
  await page.getByRole("tab", { name: "Signals (1)", selected: true }).waitFor();
  for (const name of ["Saved Signals", "Tracked Signals"])
    await page.getByRole("region", { name }).getByRole("link", { name: "Open EUR/USD" }).waitFor();
});

it("leads to the provider's other signals without loading a page", async () => {
  const page = await visitRecord(`/signals/${sampleIds.openSignal}`, { as: "follower" });
  await openTab(page, "Trade History");
  await page.evaluate(() => Object.assign(window, { stayed: true }));
  await page
    .getByRole("tabpanel")
    .getByRole("link", { name: /GBP\/USD/ })
    .click();
  await page.getByRole("heading", { name: "GBP/USD" }).waitFor();
  expect(page.url()).toContain(`/signals/${sampleIds.premiumSignal}`);
  // "Trade History" was open on the signal before. The next signal has to start at its first tab
  // again.
  expect(await page.getByRole("tab", { name: "Overview" }).getAttribute("aria-selected")).toBe("true");
  await page.getByRole("button", { name: "Go back" }).click();
  await page.getByRole("heading", { name: "EUR/USD" }).waitFor();
  expect(await page.evaluate(() => "stayed" in window)).toBe(true);

  // This tab was opened at the signal's page, so there is no earlier page to go back to.
  await page.getByRole("button", { name: "Go back" }).click();
  await page.waitForURL("**/signals-explorer");
});

it("keeps what was saved and copied after a reload", async () => {
  const page = await visitRecord(`/signals/${sampleIds.openSignal}`, { as: "follower" });
  // Without these permissions the browser may refuse to write the clipboard or to read it back
  // below.
  await page.context().grantPermissions(["clipboard-read", "clipboard-write"]);
  await page.getByRole("button", { name: "Save", exact: true }).click();
  await page.getByText("Signal saved").waitFor();
  await page.getByRole("button", { name: "Copy" }).click();
  await page.getByText("Signal copied to clipboard").waitFor();
  await page.reload();
  // The button already says "Saved" after the reload, so pressing it takes the signal off the
  // list.
  await page.getByRole("button", { name: "Saved" }).click();
  await page.getByText("Signal removed").waitFor();
  await page.getByRole("button", { name: "Save", exact: true }).waitFor();
  const copied = await page.evaluate(() => navigator.clipboard.readText());
  // Matches, for example, "BUY EUR/USD @ 1.08500 SL: 1.08000 TP: 1.09500 — via Vornacle", with
  // nothing before or after it.
  expect(copied).toMatch(/^BUY EUR\/USD @ 1\.\d{5} SL: 1\.\d{5} TP: 1\.\d{5} — via Vornacle$/);
});

it("says that an open signal was called off, which can then only be given up", async () => {
  const id = idOf("signal/northline/EUR/GBP");
  const page = await visitRecord(`/signals/${id}`, { as: "trader" });
  // Copying works at first, so the disabled button further down is due to the cancellation.
  await page.getByRole("button", { name: "Copy", disabled: false }).waitFor();
  await page.getByRole("button", { name: "Save", exact: true }).click();
  await page.getByRole("button", { name: "Saved" }).waitFor();

  const signals = (await tablesAs("provider")).from("signals");
  // The client returns errors in its result unless told to throw. A refused update would otherwise
  // only show up as a timeout on the next line.
  await signals.update({ status: "cancelled", closed_at: new Date().toISOString() }).eq("id", id).throwOnError();
  await page.getByText(/^This signal was cancelled on/).waitFor();
  await page.getByRole("button", { name: "Copy", disabled: true }).waitFor();
  await page.getByRole("button", { name: "Saved" }).click();
  // Once given up, the cancelled signal can't be saved again.
  await page.getByRole("button", { name: "Save", exact: true, disabled: true }).waitFor();
});

it("tells a missing signal from one that can't be read", async () => {
  expectComplaint(/status of 400/);
  // The id of a user is well formed but belongs to no signal, so the answer is empty. The address
  // further down holds no valid id at all, and the backend refuses it with status 400.
  const missing = await visitRecord(`/s/${sampleIds.users.pro}`);
  await missing.getByRole("heading", { name: "Signal not found" }).waitFor();
  const broken = await visitRecord("/s/no-identifier");
  await broken.getByRole("heading", { name: "Failed to load signal" }).waitFor();
});

it("says that a site without a chart service has no charts", async () => {
  const page = await visit("/charts", { as: "follower" });
  await page.getByText("Charts are not available").waitFor();
});

it("says of a signal that was just closed that it is, also where another page has shown it before", async () => {
  const page = await visitRecord(`/signals/${sampleIds.openSignal}`, { as: "provider" });
  const stateIs = async (state: string) => {
    await openTab(page, "Trade History");
    await page
      .getByRole("link", { name: /GBP\/USD/ })
      .getByText(state, { exact: true })
      .waitFor();
  };
  // Makes the page read the signal while it is active, so that there is an older state which could
  // wrongly be shown later.
  await stateIs("active");

  await page.getByRole("link", { name: "My Signals" }).click();
  const signal = page.getByRole("listitem").filter({ hasText: "GBP/USD" }).first();
  await signal.getByRole("button", { name: "Signal actions" }).click();
  await page.getByRole("menuitem", { name: "Close Signal" }).click();
  // The menu item and the button that confirms have the same name and differ only in their role.
  await page.getByRole("button", { name: "Close Signal" }).click();
  await page.getByText("Signal closed -- followers notified").waitFor();
  // Going back stays within the loaded application, so what it remembers of the signal is still
  // there and has to be brought up to date.
  await page.goBack();
  await stateIs("closed");
});
