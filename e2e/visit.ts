import { type Browser, type BrowserContext, chromium, type Page } from "playwright-core";
import { afterAll, afterEach, beforeAll, expect } from "vitest";
import { sampleSession } from "../scripts/sample-session";
import { testAddresses } from "./addresses";

export type Account = "follower" | "trader" | "pro" | "elite" | "provider" | "moderator" | "admin";

interface Visit {
  /** Signed in as this sample account from the first page on. */
  as?: Account;
  width?: number;
  theme?: "light" | "dark";
  site?: string;
  /** Runs in the page before anything of ours. */
  before?: (page: Page) => Promise<unknown>;
}

let browser: Browser;
const contexts: BrowserContext[] = [];
const complaints: string[] = [];

/** Errors that a journey causes on purpose. */
const expected: RegExp[] = [];
export const expectComplaint = (text: RegExp) => void expected.push(text);

/** Gives a test file its browser. An error in a page's console that no journey expects fails the test. */
export function useBrowser(): void {
  beforeAll(async () => {
    browser = await chromium.launch({
      executablePath: process.env.CHROMIUM_PATH ?? "/usr/bin/chromium",
      args: ["--disable-background-networking", "--disable-component-update", "--disable-sync", "--no-first-run"],
    });
  });
  afterEach(async () => {
    for (const context of contexts.splice(0)) await context.close();
    const unexpected = complaints.splice(0).filter((text) => !expected.some((known) => known.test(text)));
    expected.length = 0;
    expect(unexpected).toEqual([]);
  });
  afterAll(() => browser.close());
}

/** Opens an address as somebody would, in a browser profile of its own. */
export async function visit(address: string, options: Visit = {}): Promise<Page> {
  const { as: account, width = 1440, theme = "dark", site = testAddresses.site, before } = options;
  const context = await browser.newContext({
    viewport: { width, height: width < 600 ? 780 : 900 },
    colorScheme: theme,
  });
  contexts.push(context);
  context.setDefaultTimeout(15_000);
  // The cookie question and the wish for pushes have journeys of their own.
  await context.addInitScript(() => localStorage.setItem("vn_cookie_consent", "essential_only"));
  // The signed-in frame is dark unless the device says otherwise.
  if (theme === "light") await context.addInitScript(() => localStorage.setItem("vornacle-theme", "light"));
  if (account) {
    const session = await sampleSession(testAddresses.backend, account);
    await context.addInitScript((text) => {
      localStorage.getItem("signed-in-once") ?? localStorage.setItem("sb-localhost-auth-token", text);
      localStorage.setItem("signed-in-once", "yes");
    }, session);
  }
  const page = await context.newPage();
  page.on("console", (message) => {
    if (message.type() === "error") complaints.push(message.text());
  });
  page.on("pageerror", (error) => complaints.push(String(error)));
  await before?.(page);
  await page.goto(site + address);
  return page;
}
