import type { Page } from "playwright-core";

interface Order {
  type?: string;
  asset: string;
  entry?: string;
  target: string;
  stop: string;
}

/** Fills in the form for a new signal. */
export async function fillIn(page: Page, { type, asset, entry, target, stop }: Order) {
  await page.getByRole("textbox", { name: "Asset", exact: true }).fill(asset);
  await page.keyboard.press("Enter");
  if (type) {
    await page.getByRole("button", { name: "Market (Instant)" }).click();
    await page.getByRole("button", { name: type }).click();
  }
  if (entry) await page.getByLabel("Entry").fill(entry);
  await page.getByLabel("Take Profit", { exact: true }).fill(target);
  await page.getByLabel("Stop Loss").fill(stop);
}

/** Opens the form on the page with a provider's own signals. */
export const newSignal = (page: Page) => page.getByRole("main").getByRole("button", { name: "New Signal" });
