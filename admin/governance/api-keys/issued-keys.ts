import { queryOptions } from "@tanstack/react-query";
import { peopleOf, shortId } from "~/admin/people-of";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";
import { mentions } from "~/ui/mentions";

const most = 200;

async function readIssuedKeys() {
  const keys = await rowsOf(
    getBackendClient().from("public_api_keys").select().order("created_at", { ascending: false }).limit(most),
  );
  const owners = await peopleOf(keys.map((key) => key.user_id));
  return keys.map((key) => ({
    ...key,
    // The column is large enough that a backend may answer its number as text.
    total_requests: Number(key.total_requests ?? 0),
    owner: owners.get(key.user_id),
  }));
}

export type IssuedKey = Awaited<ReturnType<typeof readIssuedKeys>>[number];

/** The newest keys of all users, each with its owner. */
export const issuedKeys = queryOptions({
  queryKey: ["admin-public-api-keys"],
  meta: { shows: ["public_api_keys", "profiles"] },
  queryFn: readIssuedKeys,
  refetchOnMount: true,
});

export const ownerName = ({ owner, user_id }: Pick<IssuedKey, "owner" | "user_id">): string =>
  owner?.full_name || owner?.email || shortId(user_id);

/** The keys in which the text stands as it was typed, blanks at its ends included. */
export function searchKeys(keys: IssuedKey[], text: string): IssuedKey[] {
  if (!text.trim()) return keys;
  return keys.filter(({ label, key_prefix, owner, user_id }) =>
    mentions(text, label, key_prefix, owner?.full_name, owner?.email, user_id),
  );
}
