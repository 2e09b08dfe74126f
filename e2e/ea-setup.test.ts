/*
 * These tests drive the /ea-setup page as a follower. The first stays in one page throughout: a
 * failed download, a good one, copying, then making and revoking keys, so each stage builds on the
 * keys and downloads that earlier ones left behind. The second holds back the answer about the
 * connected account, releases it, and then puts the page's clock forward to see the page turn from
 * connected to reconnecting.
 */
import { readFile } from "node:fs/promises";
import type { Download, Page } from "playwright-core";
import { expect, it } from "vitest";
import { said } from "./steps";
import { useBrowser, visit } from "./visit";

useBrowser();

const press = (page: Page, name: string | RegExp) => page.getByRole("button", { name }).first().click();
const clipboard = (page: Page) => page.evaluate(() => navigator.clipboard.readText());

it("hands out the advisor with its files and a key of its own, makes other keys, and ends them", async () => {
  const page = await visit("/ea-setup", { as: "follower" });
  await page.context().grantPermissions(["clipboard-read", "clipboard-write"]);
  const downloads: Download[] = [];
  page.on("download", (download) => downloads.push(download));

  const installer = "**/functions/v1/ea-download-installer";
  // The answer succeeds and even carries a key, but has no files. The page must report this as a
  // failure instead of handing out nothing.
  await page.route(installer, (route) => route.fulfill({ json: { files: {}, api_key: "ea_lost" } }));
  await press(page, "Download EA for MT5");
  await said(page, "Failed to generate installer");
  await page.unroute(installer);
  await press(page, "Download EA for MT5");
  await said(page, "EA Downloaded Successfully");
  // The list has grown since the page opened, so a file saved by the failed attempt would be
  // counted here too.
  await expect.poll(() => downloads.length).toBe(3);
  const files = new Map(downloads.map((download) => [download.suggestedFilename(), download]));
  expect([...files.keys()].sort()).toEqual(["Vornacle_Copier.mq5", "Vornacle_HTTP.mqh", "Vornacle_JSON.mqh"]);
  await press(page, "Copy full key");
  await said(page, "Copied!");
  const embedded = await clipboard(page);
  // path() waits until the download has finished, so the file is read whole.
  const advisor = await readFile(String(await files.get("Vornacle_Copier.mq5")?.path()), "utf8");
  // The quotes make the copied key match a complete string in the advisor's source, not just a
  // part of a longer one.
  expect(advisor).toContain(`"${embedded}"`);

  await press(page, "Download Again");
  await press(page, /^Advanced: Manage API Keys/);
  await press(page, "New Key");
  await said(page, "Key generated — save it now!");
  // Both ways of copying are blocked, the clipboard API and the older execCommand, so that no
  // fallback can succeed unnoticed.
  await page.evaluate(() => {
    Object.assign(navigator.clipboard, { writeText: () => Promise.reject(new Error()) });
    Object.assign(document, { execCommand: () => false });
  });
  await press(page, "Copy full key");
  await page.getByText(/^The key couldn't be copied/).waitFor();
  expect(await page.getByText("Copied!").count()).toBe(0);

  // The focus stays where people work by keyboard, even if the pressed button was disabled or has disappeared.
  const focused = page.locator(":focus");
  await page.getByRole("button", { name: "New Key" }).press("Enter");
  const revoke = page.getByRole("button", { name: /^Revoke/ });
  // Two of these three come from pressing New Key, once by mouse and once by Enter.
  await expect.poll(() => revoke.count()).toBe(3);
  await expect.poll(() => focused.textContent()).toBe("New Key");
  await revoke.first().press("Enter");
  await expect.poll(() => revoke.count()).toBe(2);
  await expect.poll(() => focused.getAttribute("aria-label")).toBe("API keys");

  for (const left of [1, 0]) {
    // The count is awaited before the next click, or the second click could hit the button of the
    // key that is just being revoked.
    await revoke.first().click();
    await expect.poll(() => revoke.count()).toBe(left);
  }
  expect(await page.getByText("revoked", { exact: true }).count()).toBe(3);
});

it("notices that a connected terminal has fallen silent", async () => {
  // The route below reads this object at each request, so a changed snapshot_at shows up in the
  // next answer.
  const report = {
    account_login: "5012884",
    account_server: "Sample-Demo",
    balance: 1200.5,
    equity: 1200.5,
    currency: "EUR",
    open_positions_count: 1,
    snapshot_at: "",
  };
  let answer = () => {};
  const asked = new Promise<void>((resolve) => {
    answer = resolve;
  });
  const page = await visit("/ea-setup", {
    as: "follower",
    before: async (blank) => {
      // The clock has to be in place before the page sets its timers, or runFor couldn't fire them
      // later.
      await blank.clock.install();
      await blank.route("**/rest/v1/ea_account_snapshots*", async (route) => {
        await asked;
        report.snapshot_at ||= new Date().toISOString();
        await route.fulfill({ json: [report] });
      });
    },
  });
  await said(page, "Requirements");
  expect(await page.getByRole("button", { name: "Download EA for MT5" }).count()).toBe(0);
  answer();
  await page.getByText("5012884 @ Sample-Demo — Balance: EUR 1,200.50").waitFor();
  expect(await page.getByRole("button", { name: "Download EA for MT5" }).count()).toBe(0);
  // Only the page's clock can be put forward, not the backend's. So the last report gets an older time.
  report.snapshot_at = new Date(Date.now() - 90_000).toISOString();
  // runFor also fires the timers that fall due within these 90 seconds.
  await page.clock.runFor(90_000);
  await said(page, "Reconnecting...");
  await page.getByRole("button", { name: "Download EA for MT5" }).waitFor();
});
