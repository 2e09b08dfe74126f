import type { Page, Request } from "playwright-core";

const patience = 30_000;

/** Opens a page and waits until its content is there, however busy the machine is. */
export async function openWhole(page: Page, address: string): Promise<void> {
  const asked = new Set<Request>();
  const end = (request: Request) => void asked.delete(request);
  page.on("request", (request) => void asked.add(request));
  page.on("requestfinished", end);
  page.on("requestfailed", end);
  await page.goto(address);
  const waits = page.getByRole("status", { name: /^Loading/ });
  // Has to be quiet four times in a row, since one wait can follow another: the page's, then its form's.
  for (let quiet = 0, began = Date.now(); quiet < 4 && Date.now() - began < patience; ) {
    await page.waitForTimeout(250);
    await page.evaluate(() => new Promise((resolve) => requestIdleCallback(resolve))); // until its scripts have run
    quiet = asked.size > 0 || (await waits.count()) > 0 ? 0 : quiet + 1;
  }
}
