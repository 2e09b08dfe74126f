/*
 * Connects the sockets of open pages with the change feed of one backend. Each accepted socket
 * gets a Connection in a single map, which serves the limit on pages, the cutting off and the
 * shutdown. The backend enters the shared state before it accepts sockets, and leaves only after
 * the connections and requests are done.
 */
import type { Server } from "node:http";
import { type WebSocket, WebSocketServer } from "ws";
import type { Backend } from "../backend";
import { bounds } from "../bounds";
import { senderOf, visitorAt } from "../read-request";
import { ChangeFeed } from "./change-feed";
import { Connection } from "./connection";
import { readFeedTables } from "./feed-tables";
import { Viewers } from "./viewers";

/**
 * Opens the socket endpoint on the backend's own server and follows the change feed. What it gives back ends both, as soon as
 * all requests are served.
 */
export async function attachRealtime(
  server: Server,
  backend: Backend,
): Promise<(served: Promise<void>) => Promise<void>> {
  const { db, shared } = backend;
  const tables = await readFeedTables(db);
  const viewers = new Viewers(db, shared.channels);
  const pages = new Map<WebSocket, Connection>();
  const cutOff = () => {
    for (const socket of pages.keys()) socket.terminate();
  };
  const feed = new ChangeFeed(db, shared, tables, cutOff);
  const leave = await shared.enter({ changed: () => void feed.deliver(), cutOff });
  const sockets = new WebSocketServer({ server, path: "/realtime/v1/websocket", maxPayload: bounds.frameBytes });
  sockets.on("connection", (socket, request) => {
    const publicKey = new URL(request.url ?? "/", backend.origin).searchParams.get("apikey") ?? backend.keys.anon;
    const asker = visitorAt(senderOf(request));
    // The new socket isn't in the map yet, so with bounds.pages already open from the same
    // asker[0] it is refused. Code 1013 asks to try again later.
    const household = [...pages.values()].filter((page) => page.asker[0] === asker[0]);
    if (household.length >= bounds.pages) return socket.close(1013, "Too many pages are open");
    pages.set(socket, new Connection(socket, asker, publicKey, backend, shared.channels, tables));
    socket.on("close", () => pages.delete(socket));
  });

  return async (served) => {
    await viewers.stop();
    sockets.close();
    // Collected before cutOff, because each socket that closes removes its connection from the
    // map.
    const unfinished = [...pages.values()].map((connection) => connection.idle());
    cutOff();
    await Promise.all([...unfinished, served]);
    await leave();
    await feed.idle();
  };
}
