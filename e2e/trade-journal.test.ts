/*
 * Trades are entered through the form and looked for on the page, in a second page of the same
 * browser context and in the exported file. The first test passes changes back and forth between
 * the two pages, so each step waits until the other page shows the last one. The second test makes
 * the browser's storage refuse the journal and expects the page to go on without it.
 */
import { readFile } from "node:fs/promises";
import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { saidAndClosed } from "./steps";
import { useBrowser, visit } from "./visit";

useBrowser();

/**
 * Fills in only the asset and the entry price. All else keeps the form's defaults, which is why
 * these trades later appear as open and as "buy".
 */
async function log(page: Page, asset: string, entry: string): Promise<void> {
  await page.getByRole("button", { name: "New Trade" }).click();
  await page.getByLabel("Asset", { exact: true }).selectOption("other");
  await page.getByLabel("Other asset").fill(asset);
  await page.getByLabel("Entry Price").fill(entry);
  await page.getByRole("button", { name: "Log Trade" }).click();
}

const card = (page: Page, text: string) =>
  page.getByRole("region", { name: "Trades" }).getByRole("button", { name: text });

it("keeps a visitor's trades while two pages are open on them", async () => {
  const page = await visit("/trade-journal/");
  const other = await page.context().newPage();
  await other.goto(page.url());
  // Both pages must have loaded the empty journal first. Otherwise the second could read the first
  // trade while loading, and nothing would show that it follows changes.
  await Promise.all([page, other].map((one) => one.getByText("No trades yet").waitFor()));

  await log(page, "nas100", "100");
  await card(other, "NAS100 OPEN").waitFor();
  await log(other, "us30", "50");
  await card(page, "US30 OPEN").click();
  await page.getByRole("button", { name: "Close Trade" }).click();
  // Typed without choosing a field, so pressing "Close Trade" has to put the focus on the exit
  // price.
  await page.keyboard.type("60");
  await page.keyboard.press("Enter");
  await card(other, "US30 WIN").getByText("+10.00").waitFor();
  await other.getByText("1W / 0L").waitFor();

  const download = other.waitForEvent("download");
  await other.getByRole("button", { name: "Export CSV" }).click();
  const lines = (await readFile(await (await download).path(), "utf8")).split("\n");
  // The newest trade comes first, and an open trade has an empty exit, hence the comma at the end
  // of the last line.
  expect(lines.map((line) => line.split(",").slice(0, 4).join())).toEqual([
    "Asset,Direction,Entry,Exit",
    "US30,buy,50,60",
    "NAS100,buy,100,",
  ]);

  await card(other, "NAS100").click();
  await other.getByRole("button", { name: "Delete" }).click();
  await card(page, "NAS100").waitFor({ state: "detached" });
  await page.getByRole("button", { name: "Delete" }).click();
  await other.getByText("No trades yet").waitFor();
  // Reading the journal anew shows that the deletions were stored and not only drawn.
  await page.reload();
  await page.getByText("No trades yet").waitFor();
});

it("says once that the browser stores nothing, and goes on", async () => {
  const page = await visit("/trade-journal/", {
    before: (page) =>
      page.addInitScript(() => {
        // The original is kept and called for all other keys, so only the journal meets a full
        // storage.
        const { setItem } = Storage.prototype;
        Storage.prototype.setItem = function (key, value) {
          if (key === "vornacle_public_journal") throw new DOMException("full", "QuotaExceededError");
          setItem.call(this, key, value);
        };
      }),
  });
  await log(page, "nas100", "100");
  const warning = "Your browser can't store your trades";
  await saidAndClosed(page, warning);
  // The second trade fails to be stored as well, but the warning must not come back, and both
  // trades must still be listed.
  await log(page, "us30", "50");
  await card(page, "US30").waitFor();
  await card(page, "NAS100").waitFor();
  expect(await page.getByText(warning).count()).toBe(0);
});
