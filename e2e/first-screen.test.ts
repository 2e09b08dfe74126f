/*
 * Checks what people see before they scroll or wait. The first two tests measure boxes on a
 * phone-wide page: a list's first row has to start above the tabs, and focused links must not lie
 * beneath the header or the tabs. The third holds back the font files to compare the typeface
 * before they arrive, after they arrive and right after a reload.
 */
import type { Locator, Page } from "playwright-core";
import { expect, it } from "vitest";
import { type Account, useBrowser, visit } from "./visit";

useBrowser();

interface ListPage {
  address: string;
  as: Account;
  firstRow: (page: Page) => Locator;
}

const listIn = (page: Page, region: string | RegExp) =>
  page.getByRole("region", { name: region }).getByRole("listitem");

it.each<ListPage>([
  { address: "/dashboard", as: "follower", firstRow: (page) => listIn(page, /^Awaiting entry/) },
  // The list itself, and not the one above it with signals that wait for their entry.
  { address: "/signals-explorer", as: "follower", firstRow: (page) => page.locator("main ul:not(section *) > li") },
  { address: "/journal", as: "follower", firstRow: (page) => page.getByRole("tabpanel").getByRole("listitem") },
  { address: "/provider/earnings", as: "provider", firstRow: (page) => page.locator("tbody tr") },
])("shows the first row of $address on a phone's first screen", async ({ address, as, firstRow }) => {
  const page = await visit(address, { as, width: 390 });
  await firstRow(page).first().waitFor();
  // Content that loads late above the list could still push the row down, so it is measured only
  // once the network is quiet.
  await page.waitForLoadState("networkidle");
  const row = await firstRow(page).first().boundingBox();
  const tabs = await page.getByRole("navigation", { name: "Primary" }).boundingBox();
  // With the tabs at 780, the row has to start above 740, so that at least 40 pixels of it can be
  // seen. A missing row fails the comparison, and so do missing tabs, which put the limit at -40.
  expect(row?.y).toBeLessThan((tabs?.y ?? 0) - 40);
});

it("shows whole what the keyboard reaches, below the header and above the tabs", async () => {
  const page = await visit("/signals-explorer", { as: "follower", width: 390 });
  const links = page.locator("main ul:not(section *) a");
  await links.nth(6).waitFor();
  // Both bars are measured once, which counts on them staying in place while the page scrolls.
  const tabs = await page.getByRole("navigation", { name: "Primary" }).boundingBox();
  const header = await page.getByRole("banner").boundingBox();
  await links.nth(5).focus();
  // Three steps forward and five back, so that links come into view from below as well as from
  // above.
  for (const key of ["Tab", "Tab", "Tab", "Shift+Tab", "Shift+Tab", "Shift+Tab", "Shift+Tab", "Shift+Tab"]) {
    await page.keyboard.press(key);
    const focused = await page.locator(":focus").boundingBox();
    expect(focused?.y).toBeGreaterThanOrEqual(header?.height ?? 0);
    expect((focused?.y ?? 0) + (focused?.height ?? 0)).toBeLessThanOrEqual(tabs?.y ?? 0);
  }
});

it("shows a page before a browser has our typefaces, and in these from the start once it has them", async () => {
  let send = () => {};
  const isSent = new Promise<void>((resolve) => {
    send = resolve;
  });
  let isAsked = false;
  const page = await visit("/about", {
    before: async (blank) => {
      await blank.addInitScript(() => {
        // sessionStorage outlives a reload. So the stored typeface is removed on the first load
        // only, and the reload at the end finds what the page has kept.
        if (!sessionStorage.getItem("is-known")) localStorage.removeItem("vornacle-typeface");
        sessionStorage.setItem("is-known", "yes");
      });
      await blank.route("**/*.woff2", async (route) => {
        isAsked = true;
        // Font requests wait here until send() is called, which keeps the page in its fallback
        // typeface for as long as the test needs.
        await isSent;
        await route.continue();
      });
    },
  });
  const face = () => page.evaluate(() => getComputedStyle(document.body).fontFamily.split(",")[0]);
  await expect.poll(() => isAsked).toBe(true);
  expect(await face()).toBe('"Inter Stand-in"');
  send();
  await expect.poll(face).toBe('"Inter Variable"');
  // "commit" returns as soon as the new document starts to arrive, so the typeface is read early
  // and not after everything has loaded.
  await page.reload({ waitUntil: "commit" });
  await page.locator("main").waitFor();
  expect(await face()).toBe('"Inter Variable"');
});
