import { setTimeout as wait } from "node:timers/promises";
import { ask, fill, many, openSocket, signIn, thief, user } from "./backend";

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

export const attacks: [what: string, prepare: () => Promise<unknown>, run: () => Promise<unknown>][] = [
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
