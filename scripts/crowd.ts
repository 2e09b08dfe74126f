import { mkdtempSync, readFileSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { setTimeout as wait } from "node:timers/promises";
import { WebSocket } from "ws";
import { freePort, startOwnProcess } from "../backend/own-process";

/**
 * `node scripts/run.mjs crowd` does what one person can do to keep everybody waiting, and tells how long another's light
 * read took meanwhile. With DATABASE_URL, that of an empty database, it asks a server.
 */
const folder = mkdtempSync(join(tmpdir(), "vornacle-crowd-"));
const port = await freePort();
const url = `http://127.0.0.1:${port}`;
const backend = startOwnProcess(port, { DATA_DIR: folder, SAMPLE_DATA: "on", DEMO_PASSWORD: "Vornacle-demo-1" });
backend.stderr?.pipe(process.stderr);
await new Promise((resolve) => backend.once("message", resolve));
const keys: { anon: string; service: string } = JSON.parse(readFileSync(join(folder, "keys.json"), "utf8"));

interface Asked {
  method?: string;
  body?: unknown;
  token?: string;
  from?: string;
}

/** A request of somebody at a network of their own. */
async function ask(path: string, { method, body, token = keys.anon, from = "10.0.0.1" }: Asked = {}) {
  const answer = await fetch(url + path, {
    method: method ?? (body ? "POST" : "GET"),
    headers: {
      apikey: keys.anon,
      authorization: `Bearer ${token}`,
      "content-type": "application/json",
      "x-forwarded-for": from,
    },
    ...(body !== undefined && { body: JSON.stringify(body) }),
  });
  const text = await answer.text();
  return { status: answer.status, body: text ? JSON.parse(text) : null };
}

const signIn = (email: string, password = "Vornacle-demo-1", from?: string) =>
  ask("/auth/v1/token?grant_type=password", { body: { email, password }, from });

const { access_token: thief, user } = (await signIn("follower@vornacle.test")).body;
const { access_token: reader } = (await signIn("trader@vornacle.test", undefined, "10.0.0.2")).body;
const many = (count: number, make: (at: number) => unknown) => Array.from({ length: count }, (_, at) => make(at));

async function fill(table: string, rows: unknown[], atOnce = 5000): Promise<void> {
  for (let at = 0; at < rows.length; at += atOnce) {
    const { status, body } = await ask(`/rest/v1/${table}`, { body: rows.slice(at, at + atOnce), token: keys.service });
    if (status !== 201) throw new Error(JSON.stringify(body));
  }
}

/** Sends as much as the socket takes, for so many seconds. */
async function flood(seconds: number, frame: (at: number) => unknown[]): Promise<void> {
  const socket = new WebSocket(`${url.replace("http", "ws")}/realtime/v1/websocket?apikey=${keys.anon}&vsn=2.0.0`, {
    headers: { "x-forwarded-for": "10.0.0.1" },
  });
  await new Promise((resolve) => socket.once("open", resolve));
  socket.on("error", () => {});
  for (let at = 0, end = Date.now() + seconds * 1000; Date.now() < end && socket.readyState === socket.OPEN; ) {
    for (let more = 0; more < 200; more++) socket.send(JSON.stringify(frame(at++)));
    await wait(socket.bufferedAmount > 1_000_000 ? 20 : 0);
  }
  socket.terminate();
}

const trade = { asset: "A", direction: "buy", entry_price: 1 };
const join_ = (topic: string, at: number) => [
  `${at}`,
  `${at}`,
  topic,
  "phx_join",
  { config: { presence: { enabled: true, key: "" } }, access_token: thief },
];

const attacks: [what: string, prepare: () => Promise<unknown>, run: () => Promise<unknown>][] = [
  ["nobody", async () => {}, () => wait(2000)],
  [
    "500 wrong passwords",
    async () => {},
    () => Promise.all(many(500, (at) => signIn(`somebody-${at}@vornacle.test`, "wrong").catch(() => {}))),
  ],
  [
    "40 slow reads of one's own long notes",
    () =>
      fill(
        "trade_journal",
        many(2000, () => ({ ...trade, user_id: user.id, notes: "ab ".repeat(6000) })),
        50,
      ),
    () => Promise.all(many(40, () => ask("/rest/v1/trade_journal?select=id&notes=ilike.*a*c*d*e*", { token: thief }))),
  ],
  ["endless joins on one socket", async () => {}, () => flood(5, (at) => join_(`realtime:room-${at}`, at))],
  [
    "endless presence on one socket",
    async () => {},
    () =>
      flood(5, (at) =>
        at === 0
          ? join_("realtime:room", 1)
          : ["1", `${at}`, "realtime:room", "presence", { event: "track", payload: { at } }],
      ),
  ],
  [
    "a change of 120,000 own rows",
    () =>
      fill(
        "trade_journal",
        many(120_000, () => ({ ...trade, user_id: user.id })),
      ),
    () =>
      ask(`/rest/v1/trade_journal?user_id=eq.${user.id}`, {
        method: "PATCH",
        body: { status: "closed" },
        token: thief,
      }),
  ],
  [
    "their deletion",
    async () => {},
    () => ask(`/rest/v1/trade_journal?user_id=eq.${user.id}`, { method: "DELETE", token: thief }),
  ],
];

/** The longest of the reads that somebody else sends while it goes on, in milliseconds. */
async function longestBeside(work: Promise<unknown>): Promise<{ longest: number; reads: number }> {
  let isOver = false;
  void work.finally(() => {
    isOver = true;
  });
  let [longest, reads] = [0, 0];
  while (!isOver) {
    const began = performance.now();
    const { status } = await ask("/rest/v1/signals?select=id,asset,direction&limit=20", {
      token: reader,
      from: "10.0.0.2",
    });
    if (status !== 200) throw new Error(`A light read was refused with ${status}`);
    longest = Math.max(longest, performance.now() - began);
    reads += 1;
    await wait(20);
  }
  await work;
  return { longest: Math.round(longest), reads };
}

const found = [];
try {
  for (const [what, prepare, run] of attacks) {
    await prepare();
    const began = performance.now();
    const { longest, reads } = await longestBeside(run());
    found.push({
      meanwhile: what,
      "lasted (s)": Number(((performance.now() - began) / 1000).toFixed(1)),
      reads,
      "longest read (ms)": longest,
    });
    console.log(found.at(-1));
  }
} finally {
  backend.kill();
  await new Promise((resolve) => backend.once("exit", resolve));
  rmSync(folder, { recursive: true, force: true });
}
console.table(found);
