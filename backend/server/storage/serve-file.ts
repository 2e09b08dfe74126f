import { createReadStream } from "node:fs";
import { readFile } from "node:fs/promises";
import { join } from "node:path";
import { Readable } from "node:stream";
import type { Backend } from "../backend";
import { Refusal } from "../http";
import { Turns } from "../turns";
import { openSeal } from "./seal";

/** A row of storage.objects. */
export interface StoredFile {
  id: string;
  type: string;
  size: number;
  cache_seconds: number;
  is_sealed: boolean;
}

/** Types that a browser only shows. Everything else, HTML and SVG above all, is offered as a download. */
const shown = /^(image\/(?!svg)|video\/|audio\/|application\/pdf$)/;

/** Sealed files are opened one after the other: each keeps the process busy for as long as many reads do. */
const opening = new Turns(1);

/** The first and last byte asked for; null for the whole file. */
function readRange(header: string | null, size: number): [first: number, last: number] | null {
  const [, from, to] = /^bytes=(\d*)-(\d*)$/.exec(header ?? "") ?? [];
  if (!from && !to) return null; // a request for several ranges gets the whole file, too, as is allowed
  const first = from ? Number(from) : Math.max(0, size - Number(to));
  const last = from && to ? Math.min(Number(to), size - 1) : size - 1;
  if (first > last) throw new Refusal(416, "The file has no such part", "invalid_range");
  return [first, last];
}

export async function serveFile(
  request: Request,
  { filesDir, filesKey }: Backend,
  file: StoredFile,
  isPublic: boolean,
): Promise<Response> {
  const range = readRange(request.headers.get("range"), file.size);
  const [start, end] = range ?? [0, file.size - 1];
  const headers = new Headers({
    "content-type": file.type,
    "content-length": String(end - start + 1),
    "accept-ranges": "bytes",
    "cache-control": isPublic ? `public, max-age=${file.cache_seconds}` : "private, no-store",
    "x-content-type-options": "nosniff",
    "content-security-policy": "sandbox",
  });
  if (!shown.test(file.type)) headers.set("content-disposition", "attachment");
  if (range) headers.set("content-range", `bytes ${start}-${end}/${file.size}`);
  const isEmpty = request.method === "HEAD" || file.size === 0;
  const path = join(filesDir, file.id);
  const content = async () =>
    file.is_sealed // sealed files are small, as all in private buckets
      ? opening.take(async () => new Uint8Array(openSeal(await readFile(path), filesKey).subarray(start, end + 1)))
      : (Readable.toWeb(createReadStream(path, { start, end })) as ReadableStream);
  return new Response(isEmpty ? null : await content(), { status: range ? 206 : 200, headers });
}
