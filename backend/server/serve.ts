import { createServer, type Server } from "node:http";
import { setTimeout as wait } from "node:timers/promises";
import { bounds } from "./bounds";
import { SessionEnded } from "./database";
import { json, Refusal } from "./http";
import { log } from "./log";
import { readRequest } from "./read-request";
import { isBadInput, isDatabaseError } from "./rest/errors";
import { BadToken } from "./tokens";
import { writeResponse } from "./write-response";

const crossOrigin = {
  "access-control-allow-origin": "*",
  "access-control-expose-headers":
    "date, content-range, x-supabase-api-version, x-ratelimit-remaining, x-ratelimit-reset, retry-after",
};

function preflight(request: Request): Response {
  return new Response(null, {
    status: 204,
    headers: {
      ...crossOrigin,
      "access-control-allow-methods": "GET, HEAD, POST, PATCH, PUT, DELETE",
      "access-control-allow-headers": request.headers.get("access-control-request-headers") ?? "*",
      "access-control-max-age": "600",
    },
  });
}

/** Any error that a handler lets through. Messages of unexpected ones stay in the log. */
function failure(error: unknown): Response {
  if (error instanceof Refusal) {
    return json({ code: error.code ?? null, message: error.message, error: error.message }, error.status);
  }
  if (error instanceof BadToken || error instanceof SessionEnded) {
    return json({ code: "PGRST301", message: error.message, error: error.message }, 401);
  }
  if (isDatabaseError(error) && isBadInput(error.code)) {
    return json({ code: error.code, message: error.message, error: error.message }, 400);
  }
  log("backend", error);
  return json({ code: "XX000", message: "The backend met an unexpected error", error: "Unexpected error" }, 500);
}

/** How many requests each server is answering. */
const underWay = new WeakMap<Server, number>();

/** A server whose one function answers every request. Paths below `/_dev/` carry no headers for other origins. */
export function serve(answer: (request: Request, url: URL) => Promise<Response>): Server {
  // Node closes connections that were idle for five seconds, and takes one that waits for a slow query for idle.
  const server = createServer({ maxHeaderSize: bounds.headBytes, keepAliveTimeout: 60_000 }, async (message, reply) => {
    underWay.set(server, (underWay.get(server) ?? 0) + 1);
    reply.once("close", () => underWay.set(server, (underWay.get(server) ?? 0) - 1));
    let response: Response;
    let open = true;
    try {
      const request = await readRequest(message);
      const url = new URL(request.url);
      open = !url.pathname.startsWith("/_dev/");
      response = request.method === "OPTIONS" && open ? preflight(request) : await answer(request, url);
    } catch (error) {
      response = failure(error);
    }
    if (!server.listening) reply.shouldKeepAlive = false; // the next request then opens a connection to another backend
    if (open) for (const [name, value] of Object.entries(crossOrigin)) response.headers.set(name, value);
    try {
      await writeResponse(response, message, reply);
    } catch {
      reply.destroy(); // the page went away while it was being answered
    }
  });
  return server;
}

/** Takes no further connection. What was asked by now has as long as the database works on anything. */
export async function endServing(server: Server): Promise<void> {
  const ended = new Promise((resolve) => server.close(resolve));
  const latest = Date.now() + 10_000;
  await wait(50); // a connection that has just been opened brings a request
  while (underWay.get(server) && Date.now() < latest) await wait(20);
  server.closeAllConnections();
  await ended;
}
