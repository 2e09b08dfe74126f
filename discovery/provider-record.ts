import type { Tables } from "~/core/backend/database.gen";
import { isUuid } from "~/core/backend/is-uuid";
import { lateClient } from "~/core/backend/late-client";
import { oneOrNone } from "~/core/backend/rows";

export type ProviderRecord = Tables<"providers">;

/** One provider; null when there is none, as for an address that can't be anybody's. */
export const readProvider = async (id: string): Promise<ProviderRecord | null> =>
  isUuid(id) ? oneOrNone((await lateClient()).from("providers").select("*").eq("id", id).maybeSingle()) : null;
