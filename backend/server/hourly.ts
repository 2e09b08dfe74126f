import type { Backend } from "./backend";
import { bounds } from "./bounds";
import type { Caller } from "./database";
import { Refusal } from "./http";
import { networkOf } from "./read-request";
import { TryLimit } from "./try-limit";

const limits = new WeakMap<Backend, Map<string, TryLimit>>();

function limitsOf(backend: Backend): Map<string, TryLimit> {
  const own =
    limits.get(backend) ?? new Map([...bounds.hourly].map(([name, most]) => [name, new TryLimit(most, 3600)]));
  limits.set(backend, own);
  return own;
}

/** Refuses rows of a table or calls of a procedure that cost others something, when there were many within an hour. */
export function refuseTooMany(backend: Backend, request: Request, { role, claims }: Caller, name: string, rows = 1) {
  const limit = limitsOf(backend).get(name);
  const who = claims.sub ?? (role === "anon" && networkOf(request));
  if (!limit || !who || limit.allows(who, rows)) return;
  throw new Refusal(429, "You have done this often lately. Please wait an hour.", "over_request_rate_limit");
}
