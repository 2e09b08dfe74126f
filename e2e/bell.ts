import type { Page } from "playwright-core";

export const bell = (page: Page) => page.getByRole("link", { name: /^Notifications/ });

/** The number on the bell. */
export const unread = async (page: Page): Promise<number> =>
  Number((await bell(page).getAttribute("aria-label"))?.match(/\d+/)?.[0] ?? 0);

/** The number once it stands, of somebody who has something unread: it is read after the page. */
export async function settledUnread(page: Page): Promise<number> {
  await page.getByRole("link", { name: /^Notifications \(/ }).waitFor();
  return unread(page);
}
