import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { inLots } from "~/core/backend/rows";

const columns = "user_id, full_name, username, avatar_url, email, subscription_tier";

export type Person = Pick<
  Tables<"profiles">,
  "user_id" | "full_name" | "username" | "avatar_url" | "email" | "subscription_tier"
>;

/**
 * The people behind the rows of a list, by their user's identifier. A list without their names is better than none: who
 * couldn't be read is missing, and the page says what stands there. Reads that use it also show `profiles`.
 */
export async function peopleOf(ids: (string | null)[]): Promise<Map<string, Person>> {
  const known = [...new Set(ids.filter((id) => id !== null))];
  const people = await inLots(known, (some) =>
    getBackendClient().from("profiles").select(columns).in("user_id", some),
  ).catch(() => []);
  return new Map(people.map((person) => [person.user_id, person]));
}

/** What a person is called, or the page's word for somebody without a name. */
export const nameOf = (person: Pick<Person, "full_name" | "username"> | undefined | null, otherwise: string): string =>
  person?.full_name || person?.username || otherwise;

/** Stands for somebody whose name isn't known. */
export const shortId = (id: string): string => `${id.slice(0, 8)}…`;

/** Opens somebody on the console's page of all users. */
export const userPath = (id: string): string => `/admin/users?user=${id}`;
