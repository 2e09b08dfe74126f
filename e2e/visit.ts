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
  /** Signed in as this sample account from the first page on. */
  as?: Account;
  width?: number;
  /** With fingers instead of a mouse. */
  hasTouch?: boolean;
  theme?: "light" | "dark";
  /** Where the visitor's clock stands, such as "America/New_York". */
  zone?: string;
  site?: "site" | "shellSite";
  /** None of the page's scripts comes. */
  withoutScripts?: boolean;
  /** Runs in the page before anything of ours. */
  before?: (page: Page) => Promise<unknown>;
}

/** What a journey leaves behind. */
interface Traces {
  contexts: BrowserContext[];
  complaints: string[];
}

/** What isn't there by then doesn't come any more, also on a busy machine: mostly its name is mistyped. */
const slowestAnswer = 20_000;

let browser: Browser;
let traces: Traces = { contexts: [], complaints: [] };

/** Errors that a journey causes on purpose. */
const expected: RegExp[] = [];
export const expectComplaint = (text: RegExp) => void expected.push(text);

const pictures = join(import.meta.dirname, "../.cache/failed-journeys");

/** Takes pictures of what the pages of a failed journey show. */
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
    // Whatever a page still asks for, nobody waits for its answer any more.
    const parts = [context, ...context.pages()];
    await Promise.all(parts.map((part) => part.unrouteAll({ behavior: "ignoreErrors" })));
    await context.close();
  }
  expect(complaints.filter((text) => !expected.some((known) => known.test(text)))).toEqual([]);
}

/**
 * Gives a test file a system and a browser of its own. An error in a page's console that no journey expects fails the
 * test.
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
 * Runs in the page: what is there to be read for a moment, such as a toast, "Copied!" or the words before the next page,
 * stays four times as long as for people. On a busy machine a journey looks late.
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
    // What is pressed while it still moves can be missed, and a closed dialog is gone at once.
    reducedMotion: "reduce",
  });
  contexts.push(context);
  context.setDefaultTimeout(slowestAnswer);
  context.setDefaultNavigationTimeout(60_000); // a busy machine opens many pages at once
  await context.addInitScript(readSlowly);
  // A script that expects to be refused something by the pages' policy says nothing of it.
  await context.addInitScript(() =>
    document.addEventListener("securitypolicyviolation", ({ blockedURI, violatedDirective }) =>
      console.error(`Refused by the Content Security Policy: ${blockedURI} (${violatedDirective})`),
    ),
  );
  // The cookie question, the wish for pushes and a browser without our typefaces have journeys of their own.
  await context.addInitScript(() => {
    localStorage.setItem("vn_cookie_consent", "essential_only");
    localStorage.setItem("vornacle-typeface", "here");
  });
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
  if (withoutScripts) await page.route("**/*.js", (route) => route.abort());
  await before?.(page);
  await page.goto(testAddresses[site] + address);
  // A built page is there before it listens: what is pressed until then is lost.
  if (!withoutScripts) await page.waitForFunction(() => "__reactRouterDataRouter" in window);
  return page;
}

/** Opens an address as somebody would, in a browser profile of its own. */
export const visit = (address: string, options: Visit = {}): Promise<Page> => open(address, options, traces);

/** A record's address has no file of its own: the host answers 404 with the script that leads to the page. */
export const visitRecord: typeof visit = (address, options) => {
  expectComplaint(/status of 404/);
  return visit(address, options);
};

/** For tests that run side by side: a visit that ends with its own test. */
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
