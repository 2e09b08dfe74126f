/*
 * Reads the integrations, works out what an edit leaves to store, and writes changes back. The
 * query turns each row's config into an object, which the dialog takes as its start; configToStore
 * then reduces the edited values to what may be stored. Both mutations write by row id through
 * decide, and their meta names the same table as the query's meta.
 */
import { queryOptions, useMutation } from "@tanstack/react-query";
import { decide } from "~/admin/decide";
import { getBackendClient } from "~/core/backend/client";
import type { Json, Tables } from "~/core/backend/database.gen";
import { rowsOf } from "~/core/backend/rows";
import { storedSession } from "~/core/backend/session-store";
import { rightNow } from "~/ui/clock";
import { fieldsOf } from "./integration-catalog";

/** The stored values of an integration, by field. Secrets are never among them. */
export type Fields = Record<string, string>;

/**
 * The generated type allows any JSON as config. Here it is narrowed to texts by field, which
 * fieldsFrom does with a cast and not with a check.
 */
export interface IntegrationConfig extends Omit<Tables<"integration_configs">, "config"> {
  config: Fields;
}

/** Some backends answer the JSON object as a text. */
const fieldsFrom = (config: Json): Fields =>
  ((typeof config === "string" ? JSON.parse(config) : config) ?? {}) as Fields;

/** The integrations of all kinds, sorted by name. */
export const integrationConfigs = queryOptions({
  queryKey: ["integration-configs"],
  meta: { shows: ["integration_configs"] },
  queryFn: async (): Promise<IntegrationConfig[]> => {
    const table = getBackendClient().from("integration_configs");
    const rows = await rowsOf(table.select("*").order("integration_name"));
    return rows.map((row) => ({ ...row, config: fieldsFrom(row.config) }));
  },
});

/**
 * The values to store after an edit: those of filled fields, without secrets. An integration whose fields aren't known
 * keeps what it has.
 */
export function configToStore({ integration_name, config }: IntegrationConfig, typed: Fields): Fields {
  const fields = fieldsOf(integration_name);
  // Without this, the filter below would find nothing and a save would replace the stored config
  // with an empty object.
  if (fields.length === 0) return config;
  // A cleared field is dropped, not stored as an empty text. With the plain fields a and b, typed
  // values { a: "x", b: "", c: "y" } become { a: "x" }: b is empty and c is no field.
  const filled = fields.filter(({ key, isSecret }) => !isSecret && typed[key]);
  return Object.fromEntries(filled.map(({ key }) => [key, typed[key] ?? ""]));
}

interface IntegrationUpdate {
  id: string;
  config: Fields;
  isConnected: boolean;
}

async function updateIntegration({ id, config, isConnected }: IntegrationUpdate): Promise<void> {
  // The session is needed for the user id in connected_by. Without one the update throws before
  // anything is written.
  const session = storedSession();
  if (!session) throw new Error("Not authenticated");
  await decide(
    "integration_configs",
    { id },
    {
      config,
      is_connected: isConnected,
      connected_at: isConnected ? rightNow().toISOString() : null,
      connected_by: isConnected ? session.user.id : null,
    },
  );
}

export const useUpdateIntegrationConfig = () =>
  useMutation({
    mutationFn: updateIntegration,
    meta: {
      changes: ["integration_configs"],
      done: "Integration updated. Configure secrets via Cloud settings for sensitive credentials.",
      failed: "Failed to update integration",
    },
  });

/**
 * Disconnecting also empties the config, whereas a save with the switch off stores the config that
 * it is given.
 */
const disconnected = { is_connected: false, config: {}, connected_at: null, connected_by: null };

export const useDisconnectIntegration = () =>
  useMutation({
    mutationFn: (id: string) => decide("integration_configs", { id }, disconnected),
    meta: {
      changes: ["integration_configs"],
      done: "Integration disconnected",
      failed: "Failed to disconnect integration",
    },
  });
