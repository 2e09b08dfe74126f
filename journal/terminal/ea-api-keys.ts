import { useMutation, useQuery } from "@tanstack/react-query";
import { callFunction } from "~/core/backend/call-function";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { rowsOf } from "~/core/backend/rows";
import { storedSession } from "~/core/backend/session-store";

export type EaApiKey = Pick<Tables<"ea_api_keys">, "id" | "key_prefix" | "label" | "is_active">;

/** With this many active keys, no further one can be made by hand. */
export const mostActiveKeys = 5;

/** The keys of the user's terminal, the newest first. Only the beginning of each is stored in readable form. */
export const useEaApiKeys = (userId: string) =>
  useQuery({
    queryKey: ["ea-api-keys", userId],
    meta: { shows: ["ea_api_keys"] },
    queryFn: (): Promise<EaApiKey[]> =>
      rowsOf(
        getBackendClient()
          .from("ea_api_keys")
          .select("id, key_prefix, label, is_active")
          .order("created_at", { ascending: false }),
      ),
  });

/** Calls a function that needs a signed-in user, and fails at once without one. */
export async function callAsUser<Answer>(name: string, body: Record<string, unknown>, failed: string): Promise<Answer> {
  if (!storedSession()) throw new Error("Not authenticated");
  return callFunction<Answer>(name, body, failed);
}

const noKey = "Failed to generate key";

async function generateKey(order: { label: string; permissions: string[] }): Promise<string> {
  const { key } = await callAsUser<{ key?: string }>("ea-generate-api-key", { action: "generate", ...order }, noKey);
  if (!key) throw new Error(noKey);
  return key;
}

/** `onNewKey` gets the new key even when the page has been left meanwhile. */
export const useGenerateEaKey = (onNewKey: (key: string) => void) =>
  useMutation({
    mutationFn: generateKey,
    onSuccess: onNewKey,
    gcTime: 0, // the key is forgotten with the page
    meta: { changes: ["ea_api_keys"], done: "Key generated — save it now!", failed: noKey },
  });

const notRevoked = "Failed to revoke key";

export const useRevokeEaKey = () =>
  useMutation({
    mutationFn: (keyId: string) => callAsUser("ea-generate-api-key", { action: "revoke", key_id: keyId }, notRevoked),
    meta: { changes: ["ea_api_keys"], done: "API key revoked", failed: notRevoked },
  });
