import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { inLots } from "~/core/backend/rows";

const columns = "user_id, full_name, username, avatar_url, email, subscription_tier";

export type Person = Pick<
  Tables<"profiles">,
  "user_id" | "full_name" | "username" | "avatar_url" | "email" | "subscription_tier"
>;

/**
 * The people behind the rows of a list, by their user's identifier. People who couldn't be read are missing, and the
 * page shows something else in their place, since a list without names is better than none. Reads that use this also
 * name `profiles` in `shows`.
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

/** The beginning of an identifier, in place of a name that isn't known. */
export const shortId = (id: string): string => `${id.slice(0, 8)}…`;

/** The address of a user on the console's page of all users. */
export const userPath = (id: string): string => `/admin/users?user=${id}`;
