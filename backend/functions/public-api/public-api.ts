/*
 * Answers GET requests for lists and single entries of the registered resources. The handler
 * admits the bearer key, then checks its allowance and the method, and the path and scope are
 * checked before a query runs as the key's owner. Whatever is thrown on the way becomes a JSON
 * error, and both outcomes meet at the end, where the rate headers are added.
 */
import { z } from "zod";
import type { Backend, Handler } from "../../server/backend";
import { json, Refusal } from "../../server/http";
import { log } from "../../server/log";
import { isBadInput, isDatabaseError } from "../../server/rest/errors";
import { bearerOf } from "../../server/tokens";
import { type Allowance, admitKey } from "./api-key";
import { providers } from "./providers";
import type { Resource } from "./resource";
import { signals } from "./signals";

const resources = new Map<string, Resource>([
  ["signals", signals],
  ["providers", providers],
]);

const notFound = () => new Refusal(404, "Resource ID not found (or hidden from your account).", "not_found");

const nowInSeconds = () => Math.ceil(Date.now() / 1000);

/** A refusal as programs read it. What went wrong inside stays in the log. */
function failure(error: unknown): Response {
  if (error instanceof Refusal) {
    // A 400 is reported as bad_request whatever code it was thrown with; other statuses keep their
    // own code.
    const code = error.status === 400 ? "bad_request" : error.code;
    return json({ error: { code, message: error.message } }, error.status);
  }
  // The nested call takes the branch above, so it goes one level deep and logs nothing.
  if (isDatabaseError(error) && isBadInput(error.code)) {
    return failure(new Refusal(400, "Malformed request: a query parameter has no such value."));
  }
  log("public-api", error);
  const message = "Transient server error. Safe to retry with exponential backoff.";
  return json({ error: { code: "server_error", message } }, 500);
}

async function read(backend: Backend, key: Awaited<ReturnType<typeof admitKey>>, url: URL) {
  // "/functions/v1/public-api/signals/" becomes "signals", which leaves id undefined and asks for
  // the list. The bare address gives an empty name and ends in the 404 below, as a third segment
  // does.
  const [name = "", id, ...rest] = url.pathname.replace(/^\/functions\/v1\/public-api\/?|\/$/g, "").split("/");
  const resource = resources.get(name);
  if (!resource || rest.length > 0) throw new Refusal(404, "There is no such endpoint.", "not_found");
  if (!key.scopes.includes(resource.scope)) {
    throw new Refusal(403, `This key lacks the scope ${resource.scope}.`, "missing_scope");
  }
  if (id === undefined) {
    return backend.db.as(key.owner, (sql) => resource.list(sql, Object.fromEntries(url.searchParams)));
  }
  if (!z.guid().safeParse(id).success) throw new Refusal(400, "The id in the address is malformed.");
  const data = await backend.db.as(key.owner, (sql) => resource.one(sql, id));
  if (!data) throw notFound();
  return { data };
}

/** The read-only API for the programs of Elite members. Every answer tells what is left of the key's minute. */
export const publicApi: Handler = async (request, backend, url) => {
  // Stands until a key is admitted, so that a refused key still gets both headers.
  let allowance: Allowance = { left: 0, endsAt: nowInSeconds() };
  let answer: Response;
  try {
    const key = await admitKey(backend, bearerOf(request.headers));
    allowance = key.allowance;
    // Zero left still passes; a negative count is refused, and the header then shows 0.
    if (allowance.left < 0) {
      throw new Refusal(429, "Rate limit exceeded. Respect X-RateLimit-Reset / Retry-After.", "rate_limited");
    }
    if (request.method !== "GET") throw new Refusal(400, "This API is read with GET.");
    answer = json(await read(backend, key, url));
  } catch (error) {
    answer = failure(error);
  }
  answer.headers.set("x-ratelimit-remaining", String(Math.max(0, allowance.left)));
  answer.headers.set("x-ratelimit-reset", String(allowance.endsAt));
  // A window that ends in this very second gives 1 and not 0.
  if (answer.status === 429) answer.headers.set("retry-after", String(Math.max(1, allowance.endsAt - nowInSeconds())));
  return answer;
};
