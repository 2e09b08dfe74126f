import { existsSync } from "node:fs";
import { join } from "node:path";
import { z } from "zod";
import type { Backend, Handler } from "../backend";
import { SessionEnded } from "../database";
import { json, Refusal } from "../http";
import { jsonBody } from "../json-body";
import { signedInUser } from "../signed-in-user";
import { BadToken } from "../tokens";
import { type Bucket, buckets } from "./buckets";
import { type StoredFile, serveFile } from "./serve-file";
import { upload } from "./upload";

const notFound = () => new Refusal(404, "There is no such file", "not_found");

const find =
  "select id, type, size::float8, cache_seconds, is_sealed from storage.objects where bucket = $1 and path = $2 and not is_dropped";

async function sendFile(request: Request, backend: Backend, name: string, path: string, isPublic: boolean) {
  const [file] = await backend.db.service((sql) => sql<StoredFile>(find, [name, path]));
  if (!file || !existsSync(join(backend.filesDir, file.id))) throw notFound();
  return serveFile(request, backend, file, isPublic);
}

/** Gives an address that opens one private file for up to an hour, without a session. */
async function signAddress(
  request: Request,
  backend: Backend,
  name: string,
  { readers = "true" }: Bucket,
  path: string,
) {
  const user = await signedInUser(request, backend);
  const { expiresIn } = await jsonBody(request, z.object({ expiresIn: z.number().int().min(1).max(3600) }));
  const [file] = await backend.db.as(user, (sql) => sql(`${find} and (${readers})`, [name, path]));
  if (!file) throw notFound();
  const token = backend.tokens.sign({ file: `${name}/${path}`, exp: Math.floor(Date.now() / 1000) + expiresIn });
  return json({ signedURL: `/object/sign/${name}/${path}?token=${token}` });
}

function decodePath(encoded: string): string {
  try {
    return decodeURIComponent(encoded);
  } catch {
    throw new Refusal(400, "The address can't be read", "invalid_request");
  }
}

async function answer(request: Request, backend: Backend, url: URL): Promise<Response> {
  const [, way, name = "", path = ""] =
    /^\/storage\/v1\/object\/(?:(public|sign)\/)?([^/]+)\/(.+)$/.exec(decodePath(url.pathname)) ?? [];
  const bucket = buckets.get(name);
  if (!bucket) throw notFound();
  const isRead = request.method === "GET" || request.method === "HEAD";

  if (way === "public" && isRead && !bucket.readers) return sendFile(request, backend, name, path, true);
  if (way === "sign" && isRead) {
    const { file } = backend.tokens.read(url.searchParams.get("token") ?? "");
    if (file !== `${name}/${path}`) throw notFound();
    return sendFile(request, backend, name, path, false);
  }
  if (way === "sign" && request.method === "POST") return signAddress(request, backend, name, bucket, path);
  if (!way && request.method === "POST") return upload(request, backend, [name, bucket, path]);
  throw notFound();
}

const refused = (status: number, error: string, message: string) =>
  json({ statusCode: String(status), error, message }, status);

/**
 * Reads what is still arriving: a page that is refused while it sends would see a broken connection in place of the
 * reason.
 */
async function readToEnd({ body }: Request): Promise<void> {
  const reader = body?.locked ? undefined : body?.getReader();
  for (let rest = await reader?.read(); rest && !rest.done; ) rest = await reader?.read();
}

/** Everything below `/storage/v1/`. */
export const storage: Handler = async (request, backend, url) => {
  try {
    return await answer(request, backend, url);
  } catch (error) {
    if (error instanceof Refusal) return refused(error.status, error.code ?? "unauthorized", error.message);
    if (error instanceof BadToken || error instanceof SessionEnded) return refused(401, "unauthorized", error.message);
    throw error;
  } finally {
    await readToEnd(request).catch(() => {}); // the page itself gave up
  }
};
