import { mkdirSync } from "node:fs";
import { join } from "node:path";
import type { Browser, BrowserContext, Page } from "playwright-core";
import { afterAll, afterEach, beforeAll, expect, inject } from "vitest";
import { openBrowser } from "../scripts/chromium";
import { sampleSession } from "../scripts/sample-session";
import { testAddresses } from "./addresses";
import { startSystem } from "./system";

export type Account =
  | "follower"
  | "trader"
  | "pro"
  | "elite"
  | "provider"
  | "moderator"
  | "admin"
  | "senior-admin"
  | "kyc-viewer"
  | "former-staff";

interface Visit {
  /** The sample account that is signed in from the first page on. */
  as?: Account;
  width?: number;
  /** Whether the device has a touch screen. */
  hasTouch?: boolean;
  theme?: "light" | "dark";
  /** The visitor's time zone, such as "America/New_York". */
  zone?: string;
  site?: "site" | "shellSite";
  /** Whether all of the page's scripts fail to arrive. */
  withoutScripts?: boolean;
  /** Prepares the empty page before it opens the address. */
  before?: (page: Page) => Promise<unknown>;
}

/** What a journey has opened, and the errors in its pages' consoles. */
interface Traces {
  contexts: BrowserContext[];
  complaints: string[];
}

/**
 * In milliseconds. Something that isn't there by then doesn't come any more, even on a busy machine. Mostly its name is
 * mistyped.
 */
const slowestAnswer = 20_000;

let browser: Browser;
let traces: Traces = { contexts: [], complaints: [] };

/** Errors that a journey causes on purpose. */
const expected: RegExp[] = [];
export const expectComplaint = (text: RegExp) => void expected.push(text);

const pictures = join(import.meta.dirname, "../.cache/failed-journeys");

/** Takes pictures of the pages of a failed journey. */
async function picture({ contexts }: Traces, journey: string): Promise<void> {
  mkdirSync(pictures, { recursive: true });
  const name = journey.replace(/\W+/g, "-").slice(0, 80);
  for (const [at, page] of contexts.flatMap((context) => context.pages()).entries()) {
    const path = join(pictures, `${name}-${at + 1}.png`);
    await page.screenshot({ path, timeout: 5000 }).then(
      () => console.log(`It failed at ${page.url()}: ${path}`),
      () => console.log(`It failed at ${page.url()}, which is too busy for a picture`),
    );
  }
}

async function end({ contexts, complaints }: Traces): Promise<void> {
  for (const context of contexts) {
    // Requests that are still open may fail now.
    const parts = [context, ...context.pages()];
    await Promise.all(parts.map((part) => part.unrouteAll({ behavior: "ignoreErrors" })));
    await context.close();
  }
  expect(complaints.filter((text) => !expected.some((known) => known.test(text)))).toEqual([]);
}

/**
 * Gives a test file its own system and browser. A test fails when a page's console shows an error that it doesn't
 * expect.
 */
export function useBrowser(): void {
  let stopSystem = async () => {};
  beforeAll(async () => {
    stopSystem = await startSystem(inject("site"));
    browser = await openBrowser();
  });
  afterEach(async ({ task }) => {
    const ended = traces;
    traces = { contexts: [], complaints: [] };
    if (task.result?.state === "fail") await picture(ended, task.name);
    await end(ended).finally(() => expected.splice(0));
  });
  afterAll(async () => {
    await browser.close();
    await stopSystem();
  });
}

/**
 * Runs in the page. Texts that are shown for a moment, such as toasts or "Copied!", stay four times as long, since a
 * journey on a busy machine looks late.
 */
function readSlowly(): void {
  const moments = [900, 1500, 2000, 4000];
  const { setTimeout } = window;
  const wait = (run: TimerHandler, time = 0, ...rest: unknown[]) =>
    setTimeout(run, moments.includes(time) ? 4 * time : time, ...rest);
  Object.assign(window, { setTimeout: wait });
}

async function open(address: string, options: Visit, { contexts, complaints }: Traces): Promise<Page> {
  const { as: account, width = 1440, hasTouch, theme = "dark", zone, site = "site", withoutScripts, before } = options;
  const context = await browser.newContext({
    viewport: { width, height: width < 600 ? 780 : 900 },
    colorScheme: theme,
    timezoneId: zone,
    hasTouch,
    // Without animations, presses don't miss things that still move, and closed dialogs disappear at once.
    reducedMotion: "reduce",
  });
  contexts.push(context);
  context.setDefaultTimeout(slowestAnswer);
  context.setDefaultNavigationTimeout(60_000); // long, since a busy machine opens many pages at once
  await context.addInitScript(readSlowly);
  // Reports everything that the page's policy refuses, since some scripts expect that and print nothing.
  await context.addInitScript(() =>
    document.addEventListener("securitypolicyviolation", ({ blockedURI, violatedDirective }) =>
      console.error(`Refused by the Content Security Policy: ${blockedURI} (${violatedDirective})`),
    ),
  );
  // Leaves out the question about cookies and the loading of typefaces, which have journeys of their own.
  await context.addInitScript(() => {
    localStorage.setItem("vn_cookie_consent", "essential_only");
    localStorage.setItem("vornacle-typeface", "here");
  });
  // The signed-in frame is dark unless the stored theme is another one.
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
  if (withoutScripts) await page.route("**/*.js", (route) => route.abort());
  await before?.(page);
  await page.goto(testAddresses[site] + address);
  // Waits for the scripts: a built page can be seen before, but presses would be lost.
  if (!withoutScripts) await page.waitForFunction(() => "__reactRouterDataRouter" in window);
  return page;
}

/** Opens an address in a browser profile of its own. */
export const visit = (address: string, options: Visit = {}): Promise<Page> => open(address, options, traces);

/**
 * Opens the page of a record. Its address has no file of its own, so the host answers 404 with a script that leads to
 * the page.
 */
export const visitRecord: typeof visit = (address, options) => {
  expectComplaint(/status of 404/);
  return visit(address, options);
};

/** A visit for tests that run side by side. It ends with its own test. */
export async function visitAlone(address: string, options: Visit, look: (page: Page) => Promise<void>): Promise<void> {
  const own: Traces = { contexts: [], complaints: [] };
  try {
    await look(await open(address, options, own));
  } catch (error) {
    await picture(own, `${address} ${options.width ?? ""}`);
    throw error;
  } finally {
    await end(own);
  }
}
