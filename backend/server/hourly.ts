import type { Backend } from "./backend";
import { bounds } from "./bounds";
import type { Caller } from "./database";
import { Refusal } from "./http";
import { networkOf } from "./read-request";

/** Refuses rows of a table or calls of a procedure that cost others something, when there were many within an hour. */
export async function refuseTooMany(
  { shared }: Backend,
  request: Request,
  { role, claims }: Caller,
  name: string,
  rows = 1,
): Promise<void> {
  const most = bounds.hourly.get(name);
  const who = claims.sub ?? (role === "anon" && networkOf(request));
  if (!most || !who || (await shared.limit(name, most, 3600).allows(who, rows))) return;
  throw new Refusal(429, "You have done this often lately. Please wait an hour.", "over_request_rate_limit");
}
