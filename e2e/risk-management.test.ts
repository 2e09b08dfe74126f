/*
 * Checks the risk tools as a subscriber sees them, and what a free follower gets in their place.
 * The first test goes back and forth between the tabs on purpose: prices typed in one and a limit
 * typed in another have to survive the change. It ends with a value changed behind the page's
 * back, which saving must not undo.
 */
import { expect, it } from "vitest";
import { sampleIds } from "../backend/seed/sample-ids";
import { rowsAs } from "./tell-backend";
import { useBrowser, visit } from "./visit";

useBrowser();

it("keeps what was typed from tab to tab, and stores a follower's limits", async () => {
  const page = await visit("/risk-management/", { as: "pro" });
  await page.getByText(/^Based on \d+ open positions$/).waitFor();
  const open = (tab: string) => page.getByRole("tab", { name: tab }).click();
  const limit = page.getByLabel("Max Daily Loss (%)");

  // The results of running trades aren't stored, but computed from current prices.
  await open("Exposure");
  const unrealized = page.locator("dl > div").filter({ hasText: "Unrealized P&L" });
  // Takes a signed figure with two decimals, such as "+1.25%", but not 0.00: a plain zero could
  // also mean that nothing was computed.
  await unrealized.getByText(/^[+-](?!0\.00)\d+\.\d\d%$/).waitFor();

  await open("Position Size");
  await page.getByLabel("Entry Price").fill("1,0850");
  await page.getByLabel("Stop Loss Price").fill("1.0800");
  await open("Settings");
  // The second comma leaves open which number is meant, so the form has to ask instead of
  // guessing. A single comma, as in "3,5", is read as a decimal sign.
  await limit.fill("3,5,");
  await page.getByRole("button", { name: "Save Settings" }).click();
  await page.getByText("Not a clear number. Write it like 1250 or 1.25").waitFor();
  await limit.fill("3,5");
  await open("Position Size");
  // The prices typed before the change of tabs still count. Their distance is 0.0050, so 0.40
  // lots, or 40,000 units, put 200 at risk.
  await page.getByText("0.40 lots").waitFor();
  await page.getByLabel("Entry Price").fill("154.5");
  // The distance is now 0.5, a hundred times as wide. The same risk would leave 0.004 lots, less
  // than the usual smallest size of 0.01.
  await page.getByLabel("Stop Loss Price").fill("154");
  await page.getByText("Too small to trade").waitFor();
  const elsewhere = page.getByRole("link", { name: "public calculator" });
  expect(await elsewhere.getAttribute("href")).toBe("/tools/position-size-calculator");
  await open("Settings");
  await page.getByRole("button", { name: "Save Settings" }).click();
  await page.getByText("Risk settings saved").waitFor();
  await page.reload();
  await open("Settings");
  await expect.poll(() => limit.inputValue()).toBe("3.5");

  // Sets another limit from outside while the page is open. Saving may send only the field that
  // was touched, and the page then has to show the stored 12.
  await rowsAs("pro", `follower_risk_settings?user_id=eq.${sampleIds.users.pro}`, "PATCH", { max_total_loss: 12 });
  await limit.fill("4");
  await page.getByRole("button", { name: "Save Settings" }).click();
  await expect.poll(() => page.getByLabel("Max Total Loss (%)").inputValue()).toBe("12");
});

it("shows a free follower what the risk tools belong to", async () => {
  const page = await visit("/risk-management/", { as: "follower" });
  await page.getByRole("link", { name: "See plans" }).waitFor();
  // The link above shows that the page has been drawn, so the missing tabs aren't just late.
  expect(await page.getByRole("tab").count()).toBe(0);
});
