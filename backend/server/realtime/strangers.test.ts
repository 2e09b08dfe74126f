/*
 * Burdens a backend through bare sockets while a trader writes to pro, who follows new direct
 * messages. listen opens the sockets that make the burden, and chat measures what it does to the
 * two: it inserts a message and waits until the inbox callback has put its text into heard. That
 * list is never emptied, so each message needs a text of its own.
 */
import { once } from "node:events";
import { setTimeout as wait } from "node:timers/promises";
import type { SupabaseClient } from "@supabase/supabase-js";
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { WebSocket } from "ws";
import { type TestBackend, testBackend } from "../../testing/test-backend";

/** What strangers did to cut everybody off, or to keep them waiting. Beside it two people chat. */
let backend: TestBackend;
const ids: Record<string, string> = {};
let writer: SupabaseClient;
let reader: SupabaseClient;
const heard: string[] = [];

beforeAll(async () => {
  backend = await testBackend();
  const { data } = await backend.service.from("profiles").select("email, user_id").like("email", "%@vornacle.test");
  for (const { email, user_id } of data ?? []) ids[email.split("@")[0]] = user_id;
  writer = await backend.signedInAs("trader@vornacle.test");
  reader = await backend.signedInAs("pro@vornacle.test");
  await reader.realtime.setAuth();
  const wish = { event: "INSERT", schema: "public", table: "direct_messages" } as const;
  const inbox = reader.channel("inbox").on("postgres_changes", wish, ({ new: row }) => heard.push(row.content));
  // The tests start only after the inbox has reported a state; a message written earlier might
  // never be heard.
  await new Promise((joined) => inbox.subscribe(joined));
});
afterAll(() => backend.stop());

/** Milliseconds until a message has arrived. */
async function chat(content: string): Promise<number> {
  const begun = performance.now();
  const message = { sender_id: ids.trader, recipient_id: ids.pro, content };
  await writer.from("direct_messages").insert(message).throwOnError();
  // Looks every 5 ms and has no limit of its own, so a message that never arrives ends in the
  // timeout of the test.
  while (!heard.includes(content)) await wait(5);
  return performance.now() - begun;
}

/** A socket that has joined so many channels, each to hear of the same changes. */
async function listen(channels: number, wish: object, token?: string): Promise<WebSocket> {
  const socket = new WebSocket(
    `${backend.url.replace("http", "ws")}/realtime/v1/websocket?apikey=${backend.keys.anon}`,
  );
  await once(socket, "open");
  // The wish is spread last, so it can replace the event or the schema.
  const config = { postgres_changes: [{ event: "*", schema: "public", ...wish }] };
  for (let at = 0; at < channels; at++) {
    // The number makes each topic different, so every join opens another channel. An undefined
    // token is left out of the JSON.
    socket.send(JSON.stringify([`${at}`, `${at}`, `realtime:${at}`, "phx_join", { config, access_token: token }]));
    await once(socket, "message");
  }
  return socket;
}

it("compares no object with a filter, since not all can become a text", async () => {
  const warned = vi.spyOn(console, "warn").mockImplementation(() => {});
  const socket = await listen(1, { table: "system_analytics", filter: "metadata=eq.x" });
  warned.mockRestore();
  // Turning this object into a text throws a TypeError, as neither toString nor valueOf can be
  // called.
  const metadata = { toString: 1, valueOf: 1 };
  const event = { _metric_type: "user_activity", _metric_name: "x", _metadata: metadata };
  await backend.anon.rpc("log_analytics_event", event).throwOnError();
  await chat("Beside the filter");
  // The socket is still open after the chat, so the odd value has not cut it off.
  expect(socket.readyState).toBe(socket.OPEN);
  socket.terminate();
});

it("delivers a message at once while somebody's thousand channels are told of long rows", async () => {
  const thief = await backend.signedInAs("follower@vornacle.test");
  const token = (await thief.realtime.accessToken?.()) ?? undefined;
  const wish = { table: "trade_journal", filter: `user_id=eq.${ids.follower}` };
  // 50 sockets with 20 channels each make the thousand, all with the same filter.
  const sockets = await Promise.all(Array.from({ length: 50 }, () => listen(20, wish, token)));
  let sent = 0;
  for (const socket of sockets) socket.on("message", (data: Buffer) => (sent += data.length));

  const trade = { user_id: ids.follower, asset: "A", direction: "buy", entry_price: 1, notes: "x".repeat(9000) };
  const writes = Array.from({ length: 5 }, () => thief.from("trade_journal").insert(Array(100).fill(trade)));
  // Sends the 5 inserts of 100 rows but doesn't wait, so that the chat runs beside them.
  const written = Promise.all(writes.map((write) => write.throwOnError()));
  const lasted: number[] = [];
  for (let at = 0; at < 10; at++) lasted.push(await chat(`Beside the rows ${at}`));
  await written;
  expect(Math.max(...lasted)).toBeLessThan(3000); // half a second; with each row written for each channel it was seven
  await vi.waitFor(() => expect(sockets.every(({ readyState }) => readyState === WebSocket.CLOSED)).toBe(true));
  // 500 rows with 9,000 characters of notes for 1,000 channels would be about 4.5 billion bytes if
  // each channel got its own copy.
  expect(sent).toBeLessThan(300_000_000);
});
