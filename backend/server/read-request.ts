import type { IncomingMessage } from "node:http";
import { Readable } from "node:stream";
import { bounds, mostBytes } from "./bounds";
import { Refusal } from "./http";
import type { Asker } from "./turns";

const upload = /^\/storage\/v1\/object\/(?!sign\/)/;

const senders = new WeakMap<Request, Asker>();

/** The first parts of an IPv6 address, and the whole of any other. */
function beginningOf(address: string, parts: number): string {
  if (!address.includes(":") || address.includes(".")) return address;
  const [start = [], end = []] = address.split("::").map((part) => part.split(":").filter(Boolean));
  const between = Array.from({ length: Math.max(0, 8 - start.length - end.length) }, () => "0");
  return [...start, ...between, ...end].slice(0, parts).join(":");
}

/**
 * Who is behind an address: a household, and a network in it. With IPv6 each device has countless addresses that begin
 * alike, and a household can have thousands of networks.
 */
export const visitorAt = (address: string): Asker => [beginningOf(address, 3), beginningOf(address, 4)];
export const visitorOf = (request: Request): Asker => senders.get(request) ?? visitorAt("");

/**
 * The sender's address. Requests come from this machine alone: a proxy on it puts the address it saw at the end of the
 * header, behind whatever the sender has claimed.
 */
export const senderOf = ({ headers, socket }: IncomingMessage): string =>
  [headers["x-forwarded-for"] ?? []].flat().join().split(",").at(-1)?.trim() || (socket.remoteAddress ?? "");

/**
 * Control characters but for tabs and line breaks, as JSON writes them or as they are. Nobody sees them, and a text of them takes
 * six times its room where it is written down. A backslash that stands for itself begins none.
 */
const unseen = /((?:\\\\)+)|\\(?:[bf]|u00(?:0[1-8bBcCeEfF]|1[\da-fA-F]|7[fF]|[89][\da-fA-F]))|[\x7f-\x9f]/g;

async function readBody(message: IncomingMessage, most: number): Promise<string> {
  const read: Buffer[] = [];
  let size = 0;
  try {
    for await (const piece of message) {
      size += piece.length;
      if (size <= most) read.push(piece);
    }
  } catch {
    throw new Refusal(400, "The request was cut off");
  }
  // Only now: a page that is still sending would see a broken connection in place of the refusal.
  if (size > most) throw new Refusal(413, "The request is too large", "too_large");
  return Buffer.concat(read).toString().replace(unseen, "$1");
}

/** The request as handlers take it. Only uploads are still arriving when it is handed on. */
export async function readRequest(message: IncomingMessage): Promise<Request> {
  const { url: address = "/", method = "GET" } = message;
  if (address.length > bounds.addressBytes) throw new Refusal(414, "The address is too long", "too_large");
  if (address.includes("%00")) throw new Refusal(400, "The address holds a NUL character");
  if (!URL.canParse(address, "http://localhost")) throw new Refusal(400, "The address can't be read");
  if (method === "TRACE") throw new Refusal(405, "Unsupported method TRACE");
  const url = new URL(address, "http://localhost");

  const headers = new Headers();
  for (const [name, value] of Object.entries(message.headers)) {
    for (const single of [value ?? []].flat()) headers.append(name, single);
  }
  let body: BodyInit | null = null;
  if (method !== "GET" && method !== "HEAD") {
    const isUpload = upload.test(url.pathname);
    body = isUpload ? (Readable.toWeb(message) as ReadableStream) : await readBody(message, mostBytes(url.pathname));
  }
  const request = new Request(url, { method, headers, body, ...(body && { duplex: "half" }) } as RequestInit);
  senders.set(request, visitorAt(senderOf(message)));
  return request;
}
