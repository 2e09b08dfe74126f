import { mkdtempSync, readFileSync, rmSync } from "node:fs";
import type { AddressInfo } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { Request } from "playwright-core";
import { PostgresServer } from "../backend/server/postgres-server";
import { freePort, spawnBackend } from "../backend/testing/backend-process";
import { type CheckedPage, checkedPages } from "../e2e/checked-pages";
import { prepareSampleSite } from "../e2e/sample-site";
import { openBrowser } from "./chromium";
import { sampleSession } from "./sample-session";
import { serveSite } from "./static-server";
import { openWhole } from "./whole-page";

/**
 * `DATABASE_URL=… node scripts/run.mjs two-years` fills a database server as if after two successful years, opens every
 * page and lists the reads that take too long. It needs an empty database and a superuser. With words behind it, such
 * as "admin", it opens only pages whose addresses contain one of them.
 */
const mostMilliseconds = 300;

const databaseUrl = process.env.DATABASE_URL;
if (!databaseUrl) throw new Error("DATABASE_URL names the empty database that is to be filled");
const words = process.argv.slice(2);
const chosen = checkedPages.filter(({ address }) => words.length === 0 || words.some((word) => address.includes(word)));

const folder = await prepareSampleSite();
const dataDir = mkdtempSync(join(tmpdir(), "vornacle-two-years-"));
const port = await freePort();
const backendUrl = `http://localhost:${port}`;
const backend = spawnBackend(port, { DATA_DIR: dataDir, DATABASE_URL: databaseUrl, SAMPLE_DATA: "on" });
backend.stderr?.pipe(process.stderr);
await new Promise((resolve) => backend.once("message", resolve));

console.log("Filling the database …");
const server = new PostgresServer(databaseUrl);
await server.exec(readFileSync(join(import.meta.dirname, "two-years.sql"), "utf8"));
await server.exec("vacuum analyze");
await server.close();

const host = await serveSite({ folder, port: 0, backendUrl: () => backendUrl });
const site = `http://localhost:${(host.address() as AddressInfo).port}`;
const browser = await openBrowser();
const sessions = new Map<string, Promise<string>>();

/** How long the backend takes for a request that is sent by itself, in the fastest of five tries. */
async function timeAlone(request: Request): Promise<number> {
  const times: number[] = [];
  for (let round = 0; round < 5; round++) {
    const began = performance.now();
    const asked = { method: request.method(), headers: request.headers(), body: request.postData() };
    await (await fetch(request.url(), asked)).arrayBuffer();
    times.push(Math.round(performance.now() - began));
  }
  return Math.min(...times);
}

/** The reads for which a page waited too long. */
async function slowReads({ address, as }: CheckedPage): Promise<Request[]> {
  const session = as && (await (sessions.get(as) ?? sessions.set(as, sampleSession(backendUrl, as)).get(as)));
  const context = await browser.newContext({ viewport: { width: 1440, height: 900 } });
  await context.addInitScript((stored) => {
    if (stored) localStorage.setItem("sb-localhost-auth-token", stored);
    localStorage.setItem("vn_cookie_consent", "essential_only");
  }, session);
  const page = await context.newPage();
  const reads: Request[] = [];
  const begun = new Map<Request, number>();
  page.on("request", (request) => begun.set(request, performance.now()));
  // Goes by the answer's headers, since the browser reports no end for requests that only count.
  page.on("response", (answer) => {
    const request = answer.request();
    const isSlow = performance.now() - (begun.get(request) ?? 0) > mostMilliseconds;
    if (isSlow && request.url().startsWith(`${backendUrl}/rest/`)) reads.push(request);
  });
  await openWhole(page, site + address);
  await context.close();
  return reads;
}

const found: Request[] = [];
try {
  for (const page of chosen) {
    for (const request of await slowReads(page)) {
      const time = await timeAlone(request);
      if (time <= mostMilliseconds) continue;
      found.push(request);
      console.log(`${page.address} waits ${time} ms for ${decodeURIComponent(request.url().slice(backendUrl.length))}`);
    }
  }
} finally {
  await browser.close();
  host.closeAllConnections();
  host.close();
  backend.kill();
  await new Promise((resolve) => backend.once("exit", resolve));
  rmSync(dataDir, { recursive: true, force: true });
}
console.log(
  found.length === 0 ? `No read took more than ${mostMilliseconds} ms.` : `${found.length} reads are too slow.`,
);
process.exitCode = found.length === 0 ? 0 : 1;
