import type { Json, TablesInsert } from "~/core/backend/database.gen";
import type { AlertPreferences } from "./alert-preferences";

/** The webhook and its filters as texts, the way they are edited. */
export interface EliteTexts {
  webhook_url: string;
  webhook_secret: string;
  custom_filters: string;
}

export const eliteTexts = ({ webhook_url, webhook_secret, custom_filters }: AlertPreferences): EliteTexts => ({
  webhook_url: webhook_url ?? "",
  webhook_secret: webhook_secret ?? "",
  custom_filters: JSON.stringify(custom_filters ?? {}, null, 2),
});

/** Reads typed filters. A blank text means none. Anything but an object is refused, even if it is valid JSON. */
export function readFilters(text: string): Json {
  if (!text.trim()) return {};
  let filters: Json;
  try {
    filters = JSON.parse(text);
  } catch (error) {
    throw new SyntaxError(`Invalid JSON: ${(error as Error).message || "parse error"}`);
  }
  if (typeof filters !== "object" || filters === null || Array.isArray(filters)) {
    throw new SyntaxError("Invalid JSON: custom_filters must be a JSON object");
  }
  return filters;
}

/** The backend refuses filters that it doesn't know. */
export const isAboutFilters = (error: Error & { code?: string }): boolean =>
  error instanceof SyntaxError || error.code === "23514";

/** The columns of the texts that were changed. An emptied one is stored as null. */
export function eliteColumns(changes: Partial<EliteTexts>): Partial<TablesInsert<"signal_alert_preferences">> {
  const { webhook_url, webhook_secret, custom_filters } = changes;
  return {
    ...(webhook_url !== undefined && { webhook_url: webhook_url.trim() || null }),
    ...(webhook_secret !== undefined && { webhook_secret: webhook_secret.trim() || null }),
    ...(custom_filters !== undefined && { custom_filters: readFilters(custom_filters) }),
  };
}

/** 32 random bytes in hexadecimal digits. */
export const newWebhookSecret = (): string =>
  Array.from(crypto.getRandomValues(new Uint8Array(32)), (byte) => byte.toString(16).padStart(2, "0")).join("");
