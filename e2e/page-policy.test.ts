/*
 * Checks the site's content security policy from both sides: what a page of ours may load or send
 * to, and who may frame it. A small local server plays the other site, with a script that would
 * change the title and a page that frames the dashboard. It starts before the tests and closes
 * after them.
 */
import { createServer, type Server } from "node:http";
import type { AddressInfo } from "node:net";
import { afterAll, beforeAll, expect, it } from "vitest";
import { testAddresses } from "./addresses";
import { expectComplaint, useBrowser, visit } from "./visit";

useBrowser();

/** Stands for another site. It answers every request by saying that it was reached. */
let stranger: Server;
/**
 * Known only once the server listens, so tests must read it while they run, not while they are
 * declared.
 */
let address = "";
/** The browser's message when `visit` tries to use the storage of a frame that was refused. */
const noStorage = /'localStorage'.*denied/;

beforeAll(async () => {
  stranger = createServer((request, reply) => {
    const isScript = request.url === "/script.js";
    reply.setHeader("content-type", isScript ? "text/javascript" : "text/html");
    reply.end(isScript ? "document.title = 'taken'" : `<iframe src="${testAddresses.site}/dashboard/"></iframe>`);
  });
  // Port 0 lets the system pick a free one.
  await new Promise<void>((resolve) => stranger.listen(0, "127.0.0.1", resolve));
  address = `http://localhost:${(stranger.address() as AddressInfo).port}`;
});
afterAll(() => void stranger.close());

it.each(["/marketplace/", "/dashboard/"])(
  "runs no script on %s that isn't ours, and shows and sends nothing elsewhere",
  async (path) => {
    expectComplaint(/Content Security Policy/);
    expectComplaint(noStorage);
    const page = await visit(path, { as: "follower" });
    await page.getByRole("main").first().waitFor();
    const refused = await page.evaluate(async (other) => {
      const seen: string[] = [];
      // Listens before anything is added, so that no violation is missed.
      document.addEventListener("securitypolicyviolation", (event) => seen.push(event.effectiveDirective));
      const add = (name: string, properties: object) =>
        document.body.append(Object.assign(document.createElement(name), properties));
      add("script", { textContent: "document.title = 'taken'" });
      add("script", { src: `${other}/script.js` });
      add("iframe", { src: other });
      add("form", { action: other, id: "bait" });
      document.querySelector<HTMLFormElement>("#bait")?.submit();
      // Violations are reported later, not at once. With fewer than four, this waits until the
      // test times out.
      while (seen.length < 4) await new Promise((resolve) => setTimeout(resolve, 20));
      return seen.sort();
    }, address);
    // Sorted, since their order isn't fixed. The script directive comes twice, for the inline
    // script and for the foreign one.
    expect(refused).toEqual(["form-action", "frame-src", "script-src-elem", "script-src-elem"]);
    expect(await page.title()).not.toBe("taken");
  },
);

it("is framed by nobody", async () => {
  expectComplaint(/frame-ancestors/);
  expectComplaint(noStorage);
  const page = await visit("/en/");
  await page.goto(address);
  // The outer page loads, but Chrome shows its error page in place of the frame.
  expect(page.frames().map((frame) => frame.url())).toEqual([`${address}/`, "chrome-error://chromewebdata/"]);
});
