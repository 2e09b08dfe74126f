import type { Database, Sql } from "../database";
import { visitorOf } from "../read-request";
import { digestOf } from "../secrets";
import type { AccountRow } from "./users";

/** An account at the network that a request comes from. */
export const placeOf = (request: Request, email: string): string => `${visitorOf(request)[1]} ${email}`;

/** Kept as digests, which tell nobody who was where. */
export async function rememberPlace(sql: Sql, request: Request, { id, email }: AccountRow): Promise<void> {
  if (!email) return;
  await sql(
    `insert into auth.known_places (digest, user_id) values ($1, ($2::text)::uuid)
     on conflict (digest) do update set user_id = excluded.user_id, seen_at = now()`,
    [digestOf(placeOf(request, email)), id],
  );
}

export async function isKnownPlace(db: Database, place: string): Promise<boolean> {
  const known = "select from auth.known_places where digest = $1 and seen_at > now() - interval '90 days'";
  return (await db.service((sql) => sql(known, [digestOf(place)]))).length > 0;
}
