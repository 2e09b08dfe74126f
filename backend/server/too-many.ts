import type { Backend } from "./backend";
import { bounds, type Most } from "./bounds";
import type { Caller } from "./database";
import { Refusal } from "./http";
import { visitorOf } from "./read-request";
import type { Limit } from "./shared";
import { TryLimit } from "./try-limit";

const [hour, day] = [3600, 86_400];

/**
 * Limits that each backend counts for itself. They lie so far above what anybody needs that several backends do no
 * harm.
 */
const inOneBackend = new Map<string, TryLimit>();

function countHere(name: string, most: number, seconds: number): TryLimit {
  const key = JSON.stringify([name, most, seconds]);
  const limit = inOneBackend.get(key) ?? new TryLimit(most, seconds);
  inOneBackend.set(key, limit);
  return limit;
}

async function refuseBeyond(most: Most, limitOf: (most: number, seconds: number) => Limit, who: string, count: number) {
  const [perHour, perDay] = most;
  const refuse = (time: string) => {
    throw new Refusal(429, `This was done too often from here. Please wait ${time}.`, "over_request_rate_limit");
  };
  if (!(await limitOf(perHour, hour).allows(who, count))) refuse("an hour");
  if (!(await limitOf(perDay, day).allows(who, count))) refuse("a day");
}

/** Refuses what costs others something, when somebody has done a lot of it within an hour or a day. */
export async function refuseTooMany({ shared }: Backend, who: string, name: string, count = 1): Promise<void> {
  const most = bounds.addedTo.get(name);
  if (most) await refuseBeyond(most, (...limit) => shared.limit(`${name} in ${limit[1]}`, ...limit), who, count);
}

/** Refuses more bytes than anybody needs to write. */
export async function refuseTooMuch(who: string, caller: Caller, bytes: number): Promise<void> {
  const written = caller.role === "anon" ? bounds.written.anon : bounds.written.member;
  await refuseBeyond(written, (...limit) => countHere("bytes", ...limit), who, bytes);
}

/** Refuses more new rows of a table than anybody needs. */
export const refuseTooManyRows = (who: string, table: string, rows: number): Promise<void> =>
  refuseBeyond(bounds.added, (...limit) => countHere(table, ...limit), who, rows);

/** Refuses more talk in channels than pages make. A long message counts as several. */
export function refuseTooLoud(who: string, ...bytes: number[]): void {
  const count = bytes.reduce((sum, length) => sum + Math.ceil(length / bounds.toldBytes), 0);
  if (countHere("told", bounds.told, 60).allows(who, count)) return;
  throw new Refusal(429, "You have said much here lately. Please wait a minute.", "over_request_rate_limit");
}

/** Whether somebody's pages were sent more within a minute than anybody needs. */
export const hearsTooMuch = (who: string, bytes: number): boolean =>
  !countHere("heard", bounds.heardBytes, 60).allows(who, bytes);

/** Whom something is counted for: a member, or the household that a visitor comes from. The backend itself is nobody. */
export const whoIs = (request: Request, { role, claims }: Caller): string | null =>
  claims.sub ?? (role === "anon" ? visitorOf(request)[0] : null);
