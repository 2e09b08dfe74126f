/*
 * Reads, makes, revokes and deletes public API keys through the backend client. Reading selects
 * named columns without the raw key, which only newApiKey returns.
 */
import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf, savedRow } from "~/core/backend/rows";

/** What every key made here may read. */
export const apiScopes = ["signals:read", "providers:read"];

/**
 * The user's id is part of the query key, so each account has its own cached list.
 */
export const publicApiKeys = (userId: string) =>
  queryOptions({
    queryKey: ["public-api-keys", userId],
    meta: { shows: ["public_api_keys"] },
    queryFn: () =>
      rowsOf(
        getBackendClient()
          .from("public_api_keys")
          .select(
            "id, key_prefix, label, scopes, is_active, last_used_at, created_at, expires_at, rate_limit_per_minute, total_requests",
          )
          .eq("user_id", userId)
          .order("created_at", { ascending: false }),
      ),
  });

/**
 * Derived from the query, so a change to the selected columns changes this type too: the awaited
 * result is an array, and [number] takes its element.
 */
export type PublicApiKey = Awaited<ReturnType<NonNullable<ReturnType<typeof publicApiKeys>["queryFn"]>>>[number];

/** Makes a key of the caller's own, and gives it whole: the backend tells it this once. */
export async function newApiKey(label: string): Promise<string> {
  const made = getBackendClient().rpc("create_public_api_key", { p_label: label, p_scopes: apiScopes });
  const [key] = await rowsOf(made);
  // Covers both an empty result and a row without a key.
  if (!key?.raw_key) throw new Error("No key returned from server");
  return key.raw_key;
}

const gone = "this key isn't there any more";

export const revokeApiKey = (id: string) =>
  savedRow(
    getBackendClient().from("public_api_keys").update({ is_active: false }).eq("id", id).select("id").maybeSingle(),
    gone,
  );

export const deleteApiKey = (id: string) =>
  savedRow(getBackendClient().from("public_api_keys").delete().eq("id", id).select("id").maybeSingle(), gone);
