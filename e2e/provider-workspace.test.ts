/*
 * Follows a provider through three pages of the workspace: the journal, the performance record and
 * the list of followers. The journal test is one long chain in which each part needs the one
 * before: a price closes a signal, the signal becomes an entry, and that entry is then filtered,
 * hidden and edited. Changes from outside come through the backend while the page is open, to show
 * that it neither offers stale signals nor overwrites newer text.
 */
import { expect, it } from "vitest";
import { sampleIds } from "../backend/seed/sample-ids";
import { rowsAs, tellBackend } from "./tell-backend";
import { useBrowser, visit } from "./visit";

useBrowser();

it("journals a signal that has only just closed, and doesn't offer it again", async () => {
  const page = await visit("/provider/journal", { as: "provider" });
  const dialog = page.getByRole("dialog", { name: "Journal a Signal" });
  const offered = dialog.getByRole("radio");
  // Reads the text of the element around the first radio button. It is a function so that
  // expect.poll can read it again while the list changes.
  const newest = () => offered.first().locator("..").textContent();
  const choose = async () => {
    await page.getByRole("button", { name: "Journal Signal" }).click();
    await offered.first().waitFor();
  };
  await choose();
  const before = await newest();
  await dialog.getByRole("button", { name: "Cancel" }).click();
  await dialog.waitFor({ state: "detached" });

  // This price ends a signal in EUR/USD, which from then on has to lead the list that was read
  // above.
  await tellBackend("price", { symbol: "EUR/USD", price: 1.2 });
  await choose();
  await expect.poll(newest).not.toBe(before);
  await offered.first().check();
  await dialog.getByLabel("Thesis / Reasoning").fill("The range had held twice.");
  await dialog.getByRole("switch", { name: "Toggle public visibility" }).click();
  // A double click must still make a single entry. The count of 1 under the filter "Public" below
  // would be 2 otherwise.
  await dialog.getByRole("button", { name: "Create Entry" }).dblclick();
  await page.getByText("Journal entry created").waitFor();
  await dialog.waitFor({ state: "detached" });

  await choose();
  // With the new entry written, its signal is no longer offered, so the first one is again the one
  // from the start.
  await expect.poll(newest).toBe(before);
  expect(await dialog.getByRole("radio", { checked: true }).count()).toBe(0);
  await page.keyboard.press("Escape");

  const entries = page.getByRole("list", { name: "Journal entries" }).getByRole("listitem");
  await page.getByRole("radio", { name: "Public" }).check();
  await page.getByText(/^Showing 1 of \d+ journal entries$/).waitFor();
  await entries.getByRole("button", { name: /EUR\/USD/ }).click();
  await entries.getByText("The range had held twice.").waitFor();
  await entries.getByRole("switch", { name: "Toggle visibility for EUR/USD entry" }).click();
  await page.getByText("Entry is now private").waitFor();
  // The filter still stands on "Public", so the entry leaves the list as soon as it is private,
  // and nothing else is left there.
  await page.getByText("No entries match your filters").waitFor();

  await page.getByRole("radio", { name: "All", exact: true }).check();
  await entries
    .first()
    .getByRole("button", { name: /EUR\/USD/ })
    .click();
  await entries.getByRole("button", { name: "Edit" }).click();
  await entries.getByLabel("Lessons Learned").fill("Patience paid.");
  const written = `trade_journal?user_id=eq.${sampleIds.users.provider}&notes=eq.The range had held twice.`;
  // Changes the notes behind the open form. Saving may only send the lessons that were touched: if
  // the form sent all its fields, it would put the old notes back, and the last wait of this test
  // would fail.
  await rowsAs("provider", written, "PATCH", { notes: "Written anew elsewhere." });
  await entries.getByRole("button", { name: "Save" }).click();
  await page.getByText("Journal entry updated").waitFor();
  await page.reload();
  await entries
    .first()
    .getByRole("button", { name: /EUR\/USD/ })
    .click();
  await entries.getByText("“Patience paid.”").waitFor();
  await entries.getByText("Written anew elsewhere.").waitFor();
});

it("shows a provider the own record, and shares the public page with it", async () => {
  const page = await visit("/provider/performance", { as: "provider" });
  // Has to come before the clipboard is used, since reading it back at the end needs the
  // permission.
  await page.context().grantPermissions(["clipboard-read", "clipboard-write"]);
  const chart = page.locator("svg desc");
  // A desc element of an SVG is never drawn, so it can only be awaited as attached, not as
  // visible. The pattern takes 50 to 59 signals.
  await chart.filter({ hasText: /^5\d closed signals/ }).waitFor({ state: "attached" });
  await page.getByRole("radio", { name: "1M" }).check();
  await chart.filter({ hasText: /^1?\d closed signals/ }).waitFor({ state: "attached" });
  // The range of one month narrows the chart to fewer than 20 signals, while this figure goes on
  // counting the whole record.
  await page.getByText(/^Based on 5\d closed signals$/).waitFor();
  await expect.poll(() => page.getByRole("table", { name: "Recent trades" }).getByRole("row").count()).toBe(11);

  await page.getByRole("button", { name: "Share" }).click();
  await page.getByRole("button", { name: "Copy share link" }).click();
  await page.getByText("Link copied to clipboard").waitFor();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toMatch(new RegExp(`/p/${sampleIds.provider}$`));
});

it("finds a follower by name without changing the counts", async () => {
  const page = await visit("/provider/followers", { as: "provider" });
  await page.getByRole("list", { name: "18 followers" }).waitFor();
  await page.getByLabel("Search followers").fill("lena");
  await page.getByRole("list", { name: "1 follower" }).getByText("@lena_brandt").waitFor();
  // The list has shrunk to one follower, but the total mustn't follow the search.
  await page.getByText("18 people following your signals").waitFor();
  await page.getByLabel("Search followers").fill("nobody");
  await page.getByText("No followers found matching your search").waitFor();
});
