import type { Backend } from "../server/backend";
import type { Caller } from "../server/database";
import { digestOf, newSecret } from "../server/secrets";
import { refuseTooMany } from "../server/too-many";

export const permissions = ["account_sync", "auto_trade"] as const;

interface KeyOrder {
  label: string;
  permissions: readonly (typeof permissions)[number][];
}

/**
 * Makes a key for the user's trading terminal. It is shown this once: the database keeps only its digest and its
 * beginning.
 */
export async function newTerminalKey(
  backend: Backend,
  user: Caller & { id: string },
  order: KeyOrder,
): Promise<string> {
  await refuseTooMany(backend, user.id, "ea_api_keys");
  const key = `ea_${newSecret().secret}`;
  await backend.db.as(user, (sql) =>
    sql(
      `insert into ea_api_keys (user_id, key_hash, key_prefix, label, permissions)
       values (auth.uid(), $1, $2, $3, ($4::text)::text[])`,
      [digestOf(key), key.slice(0, 10), order.label, `{${order.permissions.join()}}`],
    ),
  );
  return key;
}
