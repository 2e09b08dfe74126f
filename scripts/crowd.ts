import { mkdtempSync, readFileSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { setTimeout as wait } from "node:timers/promises";
import { WebSocket } from "ws";
import { freePort, startBackendProcess } from "../backend/testing/backend-process";

/**
 * `node scripts/run.mjs crowd` tries everything by which one person could keep others waiting, and prints how long
 * somebody else's light read took meanwhile. It also times a hundred ordinary people at once. DATABASE_URL, the address
 * of an empty database, lets it try a database server.
 */
const folder = mkdtempSync(join(tmpdir(), "vornacle-crowd-"));
const port = await freePort();
const url = `http://127.0.0.1:${port}`;
const backend = startBackendProcess(port, { DATA_DIR: folder, SAMPLE_DATA: "on", DEMO_PASSWORD: "Vornacle-demo-1" });
backend.stderr?.pipe(process.stderr);
await new Promise((resolve) => backend.once("message", resolve));
const keys: { anon: string; service: string } = JSON.parse(readFileSync(join(folder, "keys.json"), "utf8"));

interface Asked {
  method?: string;
  body?: unknown;
  token?: string;
  from?: string;
}

/** Sends a request as from the address `from`, which the backend counts as a network of its own. */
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
const many = <T>(count: number, make: (at: number) => T): T[] => Array.from({ length: count }, (_, at) => make(at));

async function fill(table: string, rows: unknown[], atOnce = 5000): Promise<void> {
  for (let at = 0; at < rows.length; at += atOnce) {
    const { status, body } = await ask(`/rest/v1/${table}`, { body: rows.slice(at, at + atOnce), token: keys.service });
    if (status !== 201) throw new Error(JSON.stringify(body));
  }
}

async function openSocket(from = "10.0.0.1"): Promise<WebSocket> {
  const socket = new WebSocket(`${url.replace("http", "ws")}/realtime/v1/websocket?apikey=${keys.anon}&vsn=2.0.0`, {
    headers: { "x-forwarded-for": from },
  });
  await new Promise((resolve) => socket.once("open", resolve));
  return socket.on("error", () => {});
}

/** Sends as much as the socket takes, for so many seconds. */
async function flood(seconds: number, frame: (at: number) => unknown[]): Promise<void> {
  const socket = await openSocket();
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

/** Opens fifty connections with twenty channels each, which all get every change of the thief's trades. */
async function tellThousand(): Promise<void> {
  const change = { event: "*", schema: "public", table: "trade_journal", filter: `user_id=eq.${user.id}` };
  const payload = { config: { postgres_changes: [change] }, access_token: thief };
  const sockets = await Promise.all(many(50, () => openSocket()));
  for (const socket of sockets) {
    for (let at = 0; at < 20; at++)
      socket.send(JSON.stringify([`${at}`, `${at}`, `realtime:${at}`, "phx_join", payload]));
  }
  await wait(2000);
  const rows = many(100, () => ({ ...trade, user_id: user.id, notes: "x".repeat(9000) }));
  await Promise.all(many(5, () => ask("/rest/v1/trade_journal", { body: rows, token: thief })));
  await wait(2000);
  for (const socket of sockets) socket.terminate();
}

const attacks: [what: string, prepare: () => Promise<unknown>, run: () => Promise<unknown>][] = [
  ["nobody", async () => {}, () => wait(2000)],
  [
    "500 wrong passwords",
    async () => {},
    () => Promise.all(many(500, (at) => signIn(`somebody-${at}@vornacle.test`, "wrong").catch(() => {}))),
  ],
  [
    "200 talks of 80,000 entries",
    async () => {},
    () =>
      Promise.all(
        many(8, async () => {
          const body = { chatHistory: Array(80_000).fill({}) };
          for (let at = 0; at < 25; at++) await ask("/functions/v1/support-transfer", { body, token: thief });
        }),
      ),
  ],
  [
    "100 questions for a username of 200,000 letters",
    async () => {},
    () => {
      const body = { proposed: "www.a ".repeat(33_000) };
      return Promise.all(many(100, () => ask("/rest/v1/rpc/check_username_availability", { body })));
    },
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
  ["500 long rows told to a thousand own channels", async () => {}, tellThousand],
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

const signalColumns = "id,asset,direction,entry_price,stop_loss,take_profit_1,status,result,created_at,provider_id";
const withProvider = `select=${signalColumns},providers(name,avatar_url,is_verified,win_rate)`;

/** About the same requests as an opened dashboard sends. */
const dashboardAsks = (own: string): [path: string, body?: unknown][] => [
  [`user_roles?select=role&user_id=${own}`],
  [`profiles?select=username,full_name,avatar_url&user_id=${own}`],
  [`signals?${withProvider}&order=created_at.desc&limit=20`],
  [`signals?${withProvider}&status=eq.closed&order=closed_at.desc&limit=20`],
  [`signals?${withProvider}&status=eq.pending&order=created_at.desc&limit=6`],
  [`provider_followers?select=provider_id&user_id=${own}`],
  [`bookmarks?select=signal_id&user_id=${own}`],
  [`profiles?select=subscription_tier,subscription_expiry&user_id=${own}`],
  ["rpc/signal_current_prices", { p_symbols: ["EUR/GBP", "GBP/JPY", "US500", "XAU/USD"] }],
  [`signal_alerts?select=*&user_id=${own}&order=created_at.desc&limit=50`],
  ["rpc/my_conversations", {}],
  [`chat_group_members?select=group_id,role,muted_until&user_id=${own}`],
  [`community_read_receipts?select=convo_id,muted_until&user_id=${own}&convo_type=eq.dm`],
  ["rpc/my_group_activity", {}],
];

const feeds = [
  { event: "INSERT", schema: "public", table: "signals" },
  { event: "*", schema: "public", table: "chat_group_messages" },
  { event: "INSERT", schema: "public", table: "signal_alerts", filter: `user_id=eq.${user.id}` },
];

/** Opens a dashboard with its channels, with six requests at a time, as in a browser. Returns how many were refused. */
async function openWindow(from: string): Promise<number> {
  const socket = await openSocket(from);
  let refused = 0;
  const joined = new Promise<void>((resolve) => {
    let answers = 0;
    socket.on("message", (text) => {
      const [, , , event, payload] = JSON.parse(String(text));
      if (event !== "phx_reply") return;
      if (payload.status !== "ok") refused += 1;
      if (++answers === feeds.length) resolve();
    });
  });
  for (const [at, feed] of feeds.entries()) {
    const config = { postgres_changes: [feed] };
    socket.send(JSON.stringify([`${at}`, `${at}`, `realtime:${at}`, "phx_join", { config, access_token: thief }]));
  }
  const asks = dashboardAsks(`eq.${user.id}`);
  const askNext = async () => {
    for (let next = asks.shift(); next; next = asks.shift()) {
      const [path, body] = next;
      if ((await ask(`/rest/v1/${path}`, { body, token: thief, from })).status !== 200) refused += 1;
    }
  };
  await Promise.all([...many(6, askNext), joined]);
  socket.terminate();
  return refused;
}

/**
 * A hundred people, each at a network of their own, open three windows one after the other, and all at the same time.
 */
async function openAll() {
  const lasted: number[] = [];
  let refused = 0;
  const openThree = async (person: number) => {
    for (let window = 0; window < 3; window++) {
      const began = performance.now();
      refused += await openWindow(`10.1.${person}.1`);
      lasted.push(Math.round(performance.now() - began));
    }
  };
  await Promise.all(many(100, (person) => openThree(person)));
  lasted.sort((a, b) => a - b);
  return { "windows of 100 people": lasted.length, refused, "median (ms)": lasted[150], "slowest (ms)": lasted.at(-1) };
}

/** Sends reads as somebody else while `work` runs, and returns how long the slowest took, in milliseconds. */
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
let honest: Awaited<ReturnType<typeof openAll>>;
try {
  await openAll(); // warms up the caches, as they are on a usual day
  honest = await openAll();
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
console.table([honest]);
console.table(found);
