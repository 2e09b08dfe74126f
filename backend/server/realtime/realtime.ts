import type { Server } from "node:http";
import { WebSocketServer } from "ws";
import type { Backend } from "../backend";
import { bounds } from "../bounds";
import { ChangeFeed } from "./change-feed";
import { Channels } from "./channels";
import { Connection } from "./connection";
import { readFeedTables } from "./feed-tables";
import { Viewers } from "./viewers";

const allChannels = new WeakMap<Backend, Channels>();

/** The open channels of a running backend. */
export function channelsOf(backend: Backend): Channels {
  const known = allChannels.get(backend) ?? new Channels();
  allChannels.set(backend, known);
  return known;
}

/** Opens the socket endpoint on the backend's own server and follows the change feed. */
export async function attachRealtime(server: Server, backend: Backend): Promise<() => Promise<void>> {
  const channels = channelsOf(backend);
  const tables = await readFeedTables(backend.db);
  const feed = new ChangeFeed(backend.db, channels, tables);
  const viewers = new Viewers(backend.db, channels);
  // First, since a second backend on a server's database ends here and must not touch what the first one works with.
  const stopListening = await backend.db.listen("feed", () => {
    feed.deliver().catch((error) => console.error("[realtime]", error));
  });
  await backend.db.service(async (sql) => {
    await sql("delete from feed.log"); // it happened before anybody could listen
    await sql("update live_streams set viewer_count = 0 where status = 'live'"); // and nobody is there yet
  });
  const sockets = new WebSocketServer({ server, path: "/realtime/v1/websocket", maxPayload: bounds.frameBytes });
  const connections = new Set<Connection>();
  sockets.on("connection", (socket, request) => {
    const publicKey = new URL(request.url ?? "/", backend.origin).searchParams.get("apikey") ?? backend.keys.anon;
    const connection = new Connection(socket, publicKey, backend, channels, tables);
    connections.add(connection);
    socket.on("close", () => connections.delete(connection));
  });

  return async () => {
    await Promise.all([stopListening(), viewers.stop()]);
    sockets.close();
    const unfinished = [...connections].map((connection) => connection.idle());
    for (const socket of sockets.clients) socket.terminate();
    await Promise.all([...unfinished, feed.deliver()]);
  };
}
