import { createServer, type IncomingMessage, type Server, type ServerResponse } from "node:http";
import { Readable } from "node:stream";
import { pipeline } from "node:stream/promises";
import type { ReadableStream as NodeStream } from "node:stream/web";
import { SessionEnded } from "./database";
import { BadToken } from "./tokens";

export const json = (body: unknown, status = 200, headers: HeadersInit = {}): Response =>
  new Response(JSON.stringify(body), { status, headers: { "content-type": "application/json", ...headers } });

/** A refusal whose text is meant for the person at the screen. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
    readonly code?: string,
  ) {
    super(message);
  }
}

const crossOrigin = {
  "access-control-allow-origin": "*",
  "access-control-expose-headers": "content-range, x-supabase-api-version",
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

function readRequest(message: IncomingMessage): Request {
  const headers = new Headers();
  for (const [name, value] of Object.entries(message.headers)) {
    for (const single of [value ?? []].flat()) headers.append(name, single);
  }
  const hasBody = message.method !== "GET" && message.method !== "HEAD";
  return new Request(new URL(message.url ?? "/", `http://${message.headers.host ?? "localhost"}`), {
    method: message.method,
    headers,
    ...(hasBody && { body: Readable.toWeb(message) as ReadableStream, duplex: "half" }),
  } as RequestInit);
}

async function writeResponse(response: Response, message: ServerResponse, bodyWanted: boolean): Promise<void> {
  message.writeHead(response.status, Object.fromEntries(response.headers));
  if (!response.body || !bodyWanted) {
    message.end();
    return;
  }
  await pipeline(Readable.fromWeb(response.body as NodeStream), message);
}

/** Any error that a handler lets through. Messages of unexpected ones stay in the console. */
function failure(error: unknown): Response {
  if (error instanceof Refusal) {
    return json({ code: error.code ?? null, message: error.message, error: error.message }, error.status);
  }
  if (error instanceof BadToken || error instanceof SessionEnded) {
    return json({ code: "PGRST301", message: error.message, error: error.message }, 401);
  }
  console.error("[backend]", error);
  return json({ code: "XX000", message: "The backend met an unexpected error", error: "Unexpected error" }, 500);
}

/**
 * A server whose one function answers every request. Paths below `/_dev/` and refused addresses
 * carry no headers for other origins.
 */
export function serve(answer: (request: Request, url: URL) => Promise<Response>): Server {
  // Six hundred ids in one filter need more than Node's 16 KB.
  return createServer({ maxHeaderSize: 262_144 }, async (message, reply) => {
    let response: Response;
    let open = true;
    try {
      if (message.url?.includes("%00")) throw new Refusal(400, "The address holds a NUL character");
      const request = readRequest(message);
      const url = new URL(request.url);
      open = !url.pathname.startsWith("/_dev/");
      response = request.method === "OPTIONS" && open ? preflight(request) : await answer(request, url);
    } catch (error) {
      response = failure(error);
    }
    if (open) for (const [name, value] of Object.entries(crossOrigin)) response.headers.set(name, value);
    try {
      await writeResponse(response, reply, message.method !== "HEAD");
    } catch {
      reply.destroy(); // the page went away while it was being answered
    }
  });
}
