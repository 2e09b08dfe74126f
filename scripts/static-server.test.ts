/*
 * Each test starts the real server through `serveSite`, sends it requests over HTTP and closes it
 * again, so the tests share no server. Port 0 lets the system pick a free port, which `address()`
 * then tells. Some tests serve folders of this repository, others fill temporary ones and remove
 * them at the end.
 */
import { once } from "node:events";
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { request } from "node:http";
import type { AddressInfo } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { buffer } from "node:stream/consumers";
import { brotliDecompressSync, gunzipSync } from "node:zlib";
import { expect, it } from "vitest";
import { serveSite } from "./static-server";

it("refuses a broken address and goes on", async () => {
  const site = await serveSite({ folder: import.meta.dirname, port: 0 });
  const { port } = site.address() as AddressInfo;
  const statusOf = async (path: string) => {
    // The request is made with `node:http`, which sends the path as it stands. `fetch` would parse
    // the address first, and throw or change it before the server saw it.
    const [answer] = await once(request({ host: "127.0.0.1", port, path }).end(), "response");
    // An answer whose body nobody reads keeps its connection busy, so the body is drained.
    answer.resume();
    return answer.statusCode;
  };
  // In an http address a backslash counts as a slash, so this reads as "//" without a host and
  // can't be parsed.
  expect(await statusOf("/\\")).toBe(400);
  expect(await statusOf("http://[")).toBe(400);
  // This file lies in the served folder, and getting it shows that the server still answers after
  // both refusals.
  expect(await statusOf("/types.ts")).toBe(200);
  site.close();
});

it("takes no slash in a name for the way to another page", async () => {
  const folder = mkdtempSync(join(tmpdir(), "site-"));
  writeFileSync(join(folder, "404.html"), "unknown");
  writeFileSync(join(folder, "other.html"), "another page");
  const site = await serveSite({ folder, port: 0 });
  const { port } = site.address() as AddressInfo;
  const bodyOf = async (path: string) => (await fetch(`http://127.0.0.1:${port}${path}`)).text();
  expect(await bodyOf("/other.html")).toBe("another page");
  // If "%2F" were decoded and the path normalized, "/blog/..%2Fother.html" would become
  // "/other.html" and show that page under a second address.
  expect(await bodyOf("/blog/..%2Fother.html")).toBe("unknown");
  site.close();
  rmSync(folder, { recursive: true });
});

// Each row pairs an Accept-Encoding header with the function that undoes the expected encoding.
// The first expects Brotli although gzip is named before it, since the server's order decides.
it.each([
  ["gzip, deflate, br", brotliDecompressSync],
  ["gzip", gunzipSync],
  ["identity", (body: Buffer) => body],
])("sends a text in the smallest form that %s allows", async (accepted, open) => {
  const site = await serveSite({ folder: join(import.meta.dirname, "../public"), port: 0 });
  const { port } = site.address() as AddressInfo;
  const headers = { "accept-encoding": accepted };
  // `node:http` leaves the body compressed, so `open` fails or gives unreadable text if the server
  // chose another encoding.
  const [answer] = await once(request({ host: "127.0.0.1", port, path: "/manifest.json", headers }).end(), "response");
  expect(open(await buffer(answer)).toString()).toContain("Vornacle");
  site.close();
});

it("says that a preview picture is one, though its address has no ending", async () => {
  const site = await serveSite({ folder: join(import.meta.dirname, "../public"), port: 0 });
  const { port } = site.address() as AddressInfo;
  const path = "/en/tools/pip-calculator/opengraph-image?1";
  const [answer] = await once(request({ host: "127.0.0.1", port, path }).end(), "response");
  answer.resume();
  expect([answer.statusCode, answer.headers["content-type"]]).toEqual([200, "image/png"]);
  site.close();
});

it("serves the scripts of earlier builds to pages that are still open, and nothing else of them", async () => {
  const [folder, earlier] = [mkdtempSync(join(tmpdir(), "site-")), mkdtempSync(join(tmpdir(), "site-"))];
  writeFileSync(join(folder, "404.html"), "unknown");
  mkdirSync(join(earlier, "assets"));
  writeFileSync(join(earlier, "assets/export-1.js"), "export {}");
  writeFileSync(join(earlier, "old.html"), "old");
  const site = await serveSite({ folder, port: 0, earlier: () => [earlier] });
  const { port } = site.address() as AddressInfo;
  const bodyOf = async (path: string) => (await fetch(`http://127.0.0.1:${port}${path}`)).text();
  expect(await bodyOf("/assets/export-1.js")).toBe("export {}");
  // The page exists in the earlier build, but only paths that begin with "/assets/" are looked up
  // there.
  expect(await bodyOf("/old.html")).toBe("unknown");
  site.close();
  for (const one of [folder, earlier]) rmSync(one, { recursive: true });
});
