import { cpSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import type { AddressInfo } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { Browser, Page } from "playwright-core";
import { testAddresses } from "../e2e/addresses";
import { sampleSession } from "./sample-session";
import { serveSite } from "./static-server";

const rounds = 7;
/** A phone of some years ago on a weak mobile line. */
const slowdown = 4;
const line = { offline: false, latency: 150, downloadThroughput: 1_600_000 / 8, uploadThroughput: 750_000 / 8 };

interface View {
  address: string;
  account?: string;
  /** What the page was opened for; no other page has it. */
  content: string;
  /** How much longer than the same page without script it may take. */
  atMost: number;
}

const views: Record<string, View> = {
  landing: { address: "/en/", content: "main h1", atMost: 1.15 },
  dashboard: { address: "/dashboard/", account: "follower", content: "main [role=tabpanel] li a", atMost: 4.5 },
  explorer: { address: "/signals-explorer/", account: "follower", content: "main tbody tr", atMost: 4.5 },
  "my signals": { address: "/provider/signals/", account: "provider", content: "main ul li", atMost: 4.5 },
};

/** Tells how long after `since` something stood on the screen. As text: what the compiler adds to functions isn't known in the page. */
const watch = `window.appears = (selector, since = 0) => new Promise((resolve) => {
  const isShown = (part) => part.checkVisibility({ opacityProperty: true, visibilityProperty: true });
  const look = () => {
    const isThere = [...document.querySelectorAll(selector)].some(isShown);
    requestAnimationFrame(isThere ? () => resolve(performance.now() - since) : look);
  };
  look();
});`;

const median = (values: number[]) => Math.round(values.sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0);

/** Opens a view in a profile of its own, with an empty cache. */
async function open(browser: Browser, url: string, { account, content }: View, isSlow = true): Promise<Page> {
  const context = await browser.newContext({ viewport: { width: 1440, height: 900 } });
  const session = account ? await sampleSession(testAddresses.backend, account) : "";
  await context.addInitScript((text) => {
    localStorage.setItem("vn_cookie_consent", "essential_only");
    if (text) localStorage.setItem("sb-localhost-auth-token", text);
  }, session);
  await context.addInitScript(`${watch} window.content = window.appears(${JSON.stringify(content)});`);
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

/** The site with its pages as if written by hand: what the browser has drawn, its styles inside, and no script. */
async function writeByHand(browser: Browser, site: string): Promise<string> {
  const folder = mkdtempSync(join(tmpdir(), "by-hand-"));
  cpSync(site, folder, { recursive: true });
  for (const [name, view] of Object.entries(views)) {
    const page = await open(browser, testAddresses.site + view.address, view, false);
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

/** From the address to the content, beside the same page written by hand: the machine and its load count for both. */
export async function timeFirstPages(browser: Browser, site: string) {
  const folder = await writeByHand(browser, site);
  const server = await serveSite({ folder, port: 0 });
  const byHand = `http://localhost:${(server.address() as AddressInfo).port}`;
  const times = Object.entries(views).map(([name, view]) => ({
    name,
    view,
    built: [] as number[],
    hand: [] as number[],
  }));
  for (let round = 0; round < rounds; round++) {
    for (const { name, view, built, hand } of times) {
      for (const [url, found] of [
        [`${byHand}/by-hand/${encodeURIComponent(name)}/`, hand],
        [testAddresses.site + view.address, built],
      ] as const) {
        const page = await open(browser, url, view);
        found.push(await contentTime(page));
        await page.context().close();
      }
    }
  }
  server.closeAllConnections();
  server.close();
  rmSync(folder, { recursive: true });
  return times.map(({ name, view, built, hand }) => {
    const [content, without] = [median(built), median(hand)];
    const ratio = Number((content / without).toFixed(2));
    return {
      page: name,
      "content (ms)": content,
      "without script (ms)": without,
      times: ratio,
      "at most": view.atMost,
    };
  });
}

/** From the press on a link to the content of a page whose scripts and rows are there already. */
export async function timeNextPages(browser: Browser) {
  const { dashboard, explorer } = views as Record<"dashboard" | "explorer", View>;
  const page = await open(browser, testAddresses.site + dashboard.address, dashboard);
  await contentTime(page);
  const timed = async (action: string, content: string) => {
    await page.waitForTimeout(1000);
    return page.evaluate<number>(`(() => {
      const since = performance.now();
      ${action}
      return window.appears(${JSON.stringify(content)}, since);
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
    if (round === 0) continue; // fetches what is cached from then on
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
  return [
    { "next page": "explorer", "content (ms)": median(times.explorer), "at most": 150 },
    { "next page": "dashboard", "content (ms)": median(times.dashboard), "at most": 150 },
    { "next page": "the explorer's markup, put in place without script", "content (ms)": median(times.hand) },
  ];
}
