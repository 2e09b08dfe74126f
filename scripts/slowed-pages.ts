import { cpSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import type { AddressInfo } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { Browser, BrowserContext, Page } from "playwright-core";
import { sampleIds } from "../backend/seed/sample-ids";
import { testAddresses } from "../e2e/addresses";
import { sampleSession } from "./sample-session";
import { serveSite } from "./static-server";

const rounds = 5;
/** The longest that a page in the cache may take after a press, in milliseconds. */
const nextPageGoal = 150;
/**
 * The processor is slowed down so many times, and the line below is a weak mobile one: together they are like a phone
 * of some years ago.
 */
const slowdown = 4;
const line = { offline: false, latency: 150, downloadThroughput: 1_600_000 / 8, uploadThroughput: 750_000 / 8 };

/** How many times as long a visit may take as one to the same page without scripts. */
interface Goals {
  /** With an empty cache. */
  first: number;
  /** The second visit of a day: the scripts are in the cache, the rows are not. */
  later: number;
}

interface View {
  address: string;
  account?: string;
  /** A selector for the content that people open the page for. No other page has it. */
  content: string;
  atMost: Goals;
}

const memberGoals: Goals = { first: 4.5, later: 2.5 };

const views = {
  landing: { address: "/en/", content: "main h1", atMost: { first: 1.15, later: 1.35 } },
  article: { address: "/blog/read-a-track-record/", content: "main article h1", atMost: { first: 1.15, later: 1.35 } },
  "sign-in": { address: "/auth/", content: "main input[name=email]", atMost: { first: 1.5, later: 1.5 } },
  dashboard: {
    address: "/dashboard/",
    account: "follower",
    content: "main [role=tabpanel] li a",
    atMost: memberGoals,
  },
  explorer: { address: "/signals-explorer/", account: "follower", content: "main tbody tr", atMost: memberGoals },
  signal: {
    address: `/signals/_/?__realId=${sampleIds.openSignal}`,
    account: "follower",
    content: "main h1:not(.sr-only)",
    atMost: memberGoals,
  },
  "my signals": { address: "/provider/signals/", account: "provider", content: "main ul li", atMost: memberGoals },
} satisfies Record<string, View>;

/**
 * A function for the page that says how long after `since` something could be seen. It is written as a text, since the
 * compiler adds calls to functions that the page doesn't know.
 */
const watch = `window.appears = (selector, since = 0) => new Promise((resolve) => {
  const isShown = (part) => part.checkVisibility({ opacityProperty: true, visibilityProperty: true });
  const look = () => {
    const isThere = [...document.querySelectorAll(selector)].some(isShown);
    requestAnimationFrame(isThere ? () => resolve(performance.now() - since) : look);
  };
  look();
});`;

/**
 * The same for a change from one page to another. It looks only when the page has changed, and asks for no extra
 * frames, since drawing one would slow the change down.
 */
const watchNext = `window.drawn = (selector, since) => new Promise((resolve) => {
  const look = () => {
    if (!document.querySelector(selector)) return;
    changes.disconnect();
    // Runs right after the frame was drawn.
    const done = () => scheduler.postTask(() => resolve(performance.now() - since), { priority: "user-blocking" });
    requestAnimationFrame(done);
  };
  const changes = new MutationObserver(look);
  changes.observe(document.body, { childList: true, subtree: true });
});`;

const median = (values: number[]) => Math.round(values.sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0);

/** A browser profile of its own, with an empty cache. */
async function profileFor(browser: Browser, { account, content }: View): Promise<BrowserContext> {
  const context = await browser.newContext({ viewport: { width: 1440, height: 900 } });
  const session = account ? await sampleSession(testAddresses.backend, account) : "";
  await context.addInitScript((text) => {
    localStorage.setItem("vn_cookie_consent", "essential_only");
    if (text) localStorage.setItem("sb-localhost-auth-token", text);
  }, session);
  await context.addInitScript(`${watch} ${watchNext} window.content = window.appears(${JSON.stringify(content)});`);
  return context;
}

async function open(context: BrowserContext, url: string, isSlow = true): Promise<Page> {
  const page = await context.newPage();
  if (isSlow) {
    const devtools = await context.newCDPSession(page);
    await devtools.send("Emulation.setCPUThrottlingRate", { rate: slowdown });
    await devtools.send("Network.enable");
    await devtools.send("Network.emulateNetworkConditions", line);
  }
  await page.goto(url, { waitUntil: "commit" });
  return page;
}

const contentTime = (page: Page) => page.evaluate<number>("window.content");

type Views = [name: string, view: View][];

/**
 * Copies the site with pages as if written by hand: with what the browser has drawn and the styles, and without
 * scripts.
 */
async function writeByHand(browser: Browser, site: string, wanted: Views): Promise<string> {
  const folder = mkdtempSync(join(tmpdir(), "by-hand-"));
  cpSync(site, folder, { recursive: true });
  for (const [name, view] of wanted) {
    const page = await open(await profileFor(browser, view), testAddresses.site + view.address, false);
    await contentTime(page);
    await page.waitForLoadState("networkidle");
    const address = await page.locator('link[rel="stylesheet"]').first().getAttribute("href");
    const drawn = await page.evaluate(() => {
      for (const part of document.querySelectorAll("script, style, link[rel=modulepreload], link[rel=stylesheet]")) {
        part.remove();
      }
      return document.documentElement.outerHTML;
    });
    const styles = `<style>${readFileSync(join(site, address ?? ""), "utf8")}</style></head>`;
    mkdirSync(join(folder, "by-hand", name), { recursive: true });
    writeFileSync(
      join(folder, "by-hand", name, "index.html"),
      `<!DOCTYPE html>${drawn.replace("</head>", () => styles)}`,
    );
    await page.context().close();
  }
  return folder;
}

/** Times how long the content takes at a first visit and at a later one, in the same browser profile. */
async function timeVisits(browser: Browser, url: string, view: View): Promise<Record<keyof Goals, number>> {
  const context = await profileFor(browser, view);
  const visit = async () => {
    const page = await open(context, url);
    const time = await contentTime(page);
    await page.waitForLoadState("networkidle"); // what comes late is in the cache at the next visit, too
    await page.close();
    return time;
  };
  const times = { first: await visit(), later: await visit() };
  await context.close();
  return times;
}

/**
 * Times how long pages take from the address to their content, compared with the same page written by hand: the machine
 * and its load slow down both. `names` chooses pages; without any, all are timed.
 */
export async function timePages(browser: Browser, site: string, names: string[] = []) {
  const wanted = Object.entries<View>(views).filter(([name]) => names.length === 0 || names.includes(name));
  const folder = await writeByHand(browser, site, wanted);
  const server = await serveSite({ folder, port: 0 });
  const byHand = `http://localhost:${(server.address() as AddressInfo).port}`;
  const times = wanted.map(([name, view]) => ({
    name,
    view,
    built: [] as Record<keyof Goals, number>[],
    hand: [] as Record<keyof Goals, number>[],
  }));
  for (let round = 0; round < rounds; round++) {
    for (const { name, view, built, hand } of times) {
      hand.push(await timeVisits(browser, `${byHand}/by-hand/${encodeURIComponent(name)}/`, view));
      built.push(await timeVisits(browser, testAddresses.site + view.address, view));
    }
  }
  server.closeAllConnections();
  server.close();
  rmSync(folder, { recursive: true });
  return times.flatMap(({ name, view, built, hand }) =>
    (["first", "later"] as const).map((visit) => {
      const content = median(built.map((time) => time[visit]));
      const without = median(hand.map((time) => time[visit]));
      const ratio = Number((content / without).toFixed(2));
      return {
        page: name,
        visit,
        "content (ms)": content,
        "without script (ms)": without,
        times: ratio,
        goal: view.atMost[visit],
        reached: ratio <= view.atMost[visit],
      };
    }),
  );
}

/** Times how long it takes from a press on a link to the content of a page whose scripts and rows are cached. */
export async function timeNextPages(browser: Browser) {
  const { dashboard, explorer } = views;
  const page = await open(await profileFor(browser, dashboard), testAddresses.site + dashboard.address);
  await contentTime(page);
  const timed = async (action: string, content: string) => {
    await page.waitForTimeout(1000);
    return page.evaluate<number>(`(() => {
      const isDrawn = window.drawn(${JSON.stringify(content)}, performance.now());
      ${action}
      return isDrawn;
    })()`);
  };
  const press = ({ address, content }: View) =>
    timed(`document.querySelector('nav a[href="${address.slice(0, -1)}"]').click();`, content);

  const times = { explorer: [] as number[], dashboard: [] as number[], hand: [] as number[] };
  let markup = "";
  for (let round = 0; round <= rounds; round++) {
    const toExplorer = await press(explorer);
    markup = await page.locator("main").innerHTML();
    const toDashboard = await press(dashboard);
    if (round === 0) continue; // the first round only fills the cache
    times.explorer.push(toExplorer);
    times.dashboard.push(toDashboard);
  }
  for (let round = 0; round < rounds; round++) {
    await page.evaluate("document.querySelector('main').innerHTML = ''");
    times.hand.push(
      await timed(`document.querySelector("main").innerHTML = ${JSON.stringify(markup)};`, explorer.content),
    );
  }
  await page.context().close();
  const next = (name: string, found: number[]) => {
    const content = median(found);
    return { "next page": name, "content (ms)": content, goal: nextPageGoal, reached: content <= nextPageGoal };
  };
  return [
    next("explorer", times.explorer),
    next("dashboard", times.dashboard),
    { "next page": "the explorer's markup, put in place without script", "content (ms)": median(times.hand) },
  ];
}
