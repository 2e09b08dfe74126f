/*
 * Tests when a connection is cut off and when its broadcasts are refused. Real `Connection` and
 * `Channels` objects run behind a fake socket: frames go in as "message" events, and the outcome
 * is read from the members left in the channel or from calls to spies. Frames are answered in a
 * queue, so a test waits for `idle()` before it looks.
 */
import { EventEmitter } from "node:events";
import { afterEach, expect, it, vi } from "vitest";
import type { WebSocket } from "ws";
import type { Backend } from "../backend";
import { bounds } from "../bounds";
import { Tokens } from "../tokens";
import { Channels } from "./channels";
import { Connection } from "./connection";

afterEach(() => vi.useRealTimers());

/** A page in a channel, behind a socket that sends nothing anywhere. */
async function viewer(channels: Channels, user?: string) {
  // `readyState` and `OPEN` are both undefined here, hence equal, so `Connection` takes the socket
  // for open.
  const socket = Object.assign(new EventEmitter(), { bufferedAmount: 0, send: vi.fn(), terminate: vi.fn() });
  // As with a real socket, "close" follows, and only that makes the connection leave its channels.
  socket.terminate.mockImplementation(() => socket.emit("close"));
  const tokens = new Tokens("secret of a test");
  const backend = { tokens, db: { as: async () => {} } } as unknown as Backend;
  // The empty household is shared by all viewers, so those without a user are counted as one
  // person.
  const connection = new Connection(socket as unknown as WebSocket, ["", ""], "key", backend, channels, new Map());
  const say = async (topic: string, event: string, payload = {}) => {
    socket.emit("message", Buffer.from(JSON.stringify(["1", "1", topic, event, payload])), false);
    await connection.idle();
  };
  const claims = { sub: user, role: "authenticated", exp: Date.now() / 1000 + 60 };
  await say("realtime:stream", "phx_join", user && { access_token: tokens.sign(claims) });
  return { say, socket, connection };
}

it("takes a page for gone once its heartbeats have stopped", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const channels = new Channels();
  const [alive, lost] = [await viewer(channels), await viewer(channels)];
  for (let minute = 0; minute < 3; minute++) {
    // The limit is 90 seconds: a heartbeat each 60 restarts the timer of one page, while the other
    // runs out in the second round.
    vi.advanceTimersByTime(60_000);
    await alive.say("phoenix", "heartbeat");
  }
  await lost.connection.idle();
  expect(channels.all()).toHaveLength(1);
});

it("cuts a page off that has stopped reading", async () => {
  const channels = new Channels();
  await viewer(channels);
  const { socket, connection } = await viewer(channels);
  // Above the 4 MiB that may wait, so the next send terminates the socket.
  socket.bufferedAmount = 5 * 1_048_576;
  channels.broadcast("realtime:stream", "note", "Hello");
  await connection.idle();
  expect(channels.all()).toHaveLength(1);
});

it("cuts a page off that has read nothing for long, though little waits for it", async () => {
  // `Date` is faked too, since the time without reading is measured with it and not with a timer.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "Date"] });
  const channels = new Channels();
  const { say, socket, connection } = await viewer(channels);
  socket.bufferedAmount = 1000;
  for (let minute = 0; minute < 3; minute++) {
    vi.advanceTimersByTime(60_000);
    await say("phoenix", "heartbeat");
  }
  await connection.idle();
  expect(channels.all()).toEqual([]);
});

it("lets nobody flood a channel, of which everybody there gets all", async () => {
  const channels = new Channels();
  const told = vi.spyOn(channels, "broadcast");
  const { say } = await viewer(channels);
  for (let at = 0; at < 100; at++) await say("realtime:stream", "broadcast", { event: "note", payload: at });
  // The other 40 are refused before they reach the channel.
  expect(told).toHaveBeenCalledTimes(60);
});

it("cuts off whoever hears more than anybody needs, and nobody who has signed in at the same address", async () => {
  const { heardBytes } = bounds;
  bounds.heardBytes = 1000;
  const channels = new Channels();
  const pages = [await viewer(channels), await viewer(channels), await viewer(channels, "me")];
  // The two visitors together hear over 1200 bytes, past the 1000 allowed, so the second is cut
  // off. "me" is counted apart and stays near 600.
  channels.broadcast("realtime:stream", "note", "x".repeat(600));
  for (const { say } of pages) await say("phoenix", "heartbeat");
  expect(pages.map(({ socket }) => socket.terminate.mock.calls.length)).toEqual([0, 1, 0]);
  bounds.heardBytes = heardBytes;
});
