import { once } from "node:events";
import { request, type Server } from "node:http";
import type { AddressInfo } from "node:net";
import { setTimeout as wait } from "node:timers/promises";
import { afterAll, beforeAll, expect, it } from "vitest";
import { json } from "./http";
import { endServing, serve } from "./serve";

let backend: Server;
const rows = Array.from({ length: 500 }, (_, id) => ({ id }));

beforeAll(async () => {
  backend = serve(async (asked) => json(asked.method === "POST" ? (await asked.text()).length : rows));
  await once(backend.listen(0, "127.0.0.1"), "listening");
});
afterAll(() => backend.close());

const port = () => (backend.address() as AddressInfo).port;

/** Sends the address as it is; `fetch` would put it right. */
async function ask(path: string, headers = {}) {
  const [answer] = await once(request({ host: "127.0.0.1", port: port(), path, headers }).end(), "response");
  let size = 0;
  for await (const part of answer) size += part.length;
  return { status: answer.statusCode, coding: answer.headers["content-encoding"], size };
}

it.each(["/\\", "http://[", "//["])("refuses the address %s", async (path) => {
  expect((await ask(path)).status).toBe(400);
});

it("compresses long answers for whoever reads them", async () => {
  const plain = await ask("/");
  expect(plain).toEqual({ status: 200, coding: undefined, size: JSON.stringify(rows).length });
  const small = await ask("/", { "accept-encoding": "gzip" });
  expect(small.coding).toBe("gzip");
  expect(small.size).toBeLessThan(plain.size / 3);
  expect(await (await fetch(`http://127.0.0.1:${port()}`)).json()).toEqual(rows);
});

it("tells a page that its request is too large, and serves the next one", async () => {
  const post = (size: number) => fetch(`http://127.0.0.1:${port()}`, { method: "POST", body: "x".repeat(size) });
  const limit = 1_048_576;
  expect((await post(limit + 1)).status).toBe(413);
  expect(await (await post(limit)).json()).toBe(limit);
});

it("closes what lies behind an answer whose head can't be written", async () => {
  let isClosed = () => {};
  const closed = new Promise<void>((resolve) => {
    isClosed = resolve;
  });
  const headers = { "content-type": "image/p\u0001ng" };
  const broken = serve(async () => new Response(new ReadableStream({ cancel: () => isClosed() }), { headers }));
  await once(broken.listen(0, "127.0.0.1"), "listening");
  await expect(fetch(`http://127.0.0.1:${(broken.address() as AddressInfo).port}`)).rejects.toThrow();
  await closed;
  broken.close();
});

it("answers what was asked before it ends", async () => {
  const slow = serve(async () => {
    void endServing(slow);
    await wait(100);
    return json("done");
  });
  await once(slow.listen(0, "127.0.0.1"), "listening");
  const address = `http://127.0.0.1:${(slow.address() as AddressInfo).port}`;
  expect(await (await fetch(address)).json()).toBe("done");
  await expect(fetch(address)).rejects.toThrow();
});
