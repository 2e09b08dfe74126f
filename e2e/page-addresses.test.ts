/*
 * Checks which page an address ends up on, and that the browser's history and scroll position
 * survive. Between them, the tests cover the site's root, the spellings of one address, addresses
 * without a file of their own, and going back after a reload. Most wait for the final address or a
 * heading, since the redirects take a moment.
 */
import { describe, expect, it } from "vitest";
import { sampleIds } from "../backend/seed/sample-ids";
import { testAddresses } from "./addresses";
import { expectComplaint, useBrowser, visit } from "./visit";

useBrowser();

describe.each(["site", "shellSite"] as const)("the site root on the %s", (site) => {
  it("leads a first visit to the landing page, a later one to the marketplace, a session to the dashboard", async () => {
    const page = await visit("/", { site });
    await page.waitForURL("**/en/index.html");
    await page.getByRole("heading", { level: 1 }).waitFor();
    // The same tab asks again, so whatever the first visit stored is still there and makes this a
    // later visit.
    await page.goto(`${testAddresses[site]}/`);
    await page.waitForURL("**/en/marketplace/index.html");
    const member = await visit("/", { site, as: "follower" });
    await member.waitForURL("**/en/dashboard/index.html");
    await member.getByRole("heading", { name: "Dashboard" }).first().waitFor();
  });
});

it("draws a page the same at each of its addresses", async () => {
  for (const address of [
    "/signals-explorer",
    "/signals-explorer/",
    "/en/signals-explorer/",
    "/en/signals-explorer/index.html",
  ]) {
    const page = await visit(address, { as: "follower" });
    await page.getByRole("heading", { name: "Signals Explorer" }).waitFor();
    // The menu has to recognise its page under each of the four spellings too, not just the
    // router.
    await page.locator('a[aria-current="page"]', { hasText: "Browse Signals" }).waitFor();
  }
});

it("brings an address without a file to its page", async () => {
  expectComplaint(/status of 404/);
  const page = await visit(`/signals/${sampleIds.openSignal}`, { as: "follower" });
  // One file under "_" serves all signals, and the real id travels in the query.
  await page.waitForURL(`**/en/signals/_/index.html?__realId=${sampleIds.openSignal}`);
  await page.goto(`${testAddresses.site}/provider/signals/?from=mail`);
  await page.waitForURL("**/provider/signals/?from=mail");
});

it("goes back and forth past a page that was loaded anew", async () => {
  const page = await visit("/dashboard/", { as: "follower" });
  const explorer = page.getByRole("heading", { name: "Signals Explorer" });
  await page.getByRole("link", { name: "Browse Signals" }).first().click();
  await explorer.waitFor();
  // Replaces the document, so going back can't rely on anything the old one held in memory.
  await page.reload();
  await explorer.waitFor();
  await page.goBack();
  await page.getByRole("heading", { name: "Dashboard" }).first().waitFor();
  await page.goForward();
  await explorer.waitFor();
});

it("leads back to the place in a long list that somebody left", async () => {
  const page = await visit("/signals-explorer", { as: "follower" });
  // Counts from zero, so this is the 26th link.
  const signal = page.getByRole("main").locator("tbody a").nth(25);
  await signal.click();
  await page.getByRole("heading", { name: "Signal Details" }).waitFor();
  // Measured from the top of the window. While the row isn't drawn there is no box, and the poll
  // tries again.
  const comesIntoView = () => expect.poll(async () => (await signal.boundingBox())?.y).toBeLessThan(900);
  await page.goBack();
  await comesIntoView();
  await page.reload();
  await comesIntoView();
});
