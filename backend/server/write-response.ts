import type { IncomingMessage, ServerResponse } from "node:http";
import { Readable } from "node:stream";
import { pipeline } from "node:stream/promises";
import type { ReadableStream as NodeStream } from "node:stream/web";
import { promisify } from "node:util";
import { gzip } from "node:zlib";

/** A smaller answer fits into one network packet anyway, and wouldn't arrive sooner. */
const worthCompressing = 1400;

/** JSON answers are complete by now and are sent compressed. Files and streams are passed on as they come. */
export async function writeResponse(response: Response, message: IncomingMessage, reply: ServerResponse) {
  const { status, headers } = response;
  const start = () => reply.writeHead(status, Object.fromEntries(headers));
  if (!response.body || message.method === "HEAD") {
    start().end();
  } else if (headers.get("content-type") !== "application/json" || headers.has("content-length")) {
    const body = Readable.fromWeb(response.body as NodeStream);
    try {
      await pipeline(body, start());
    } finally {
      body.destroy(); // a head that can't be written would leave the file behind it open
    }
  } else {
    let body = Buffer.from(await response.arrayBuffer());
    if (body.length > worthCompressing && /\bgzip\b/.test(String(message.headers["accept-encoding"]))) {
      body = await promisify(gzip)(body); // on another thread
      headers.set("content-encoding", "gzip");
    }
    headers.set("content-length", String(body.length));
    headers.set("vary", "accept-encoding");
    start().end(body);
  }
}
