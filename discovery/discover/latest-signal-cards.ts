/*
 * Turns signals with a nested provider into flat cards, then drops those that don't fit the search
 * or the "verified" filter. The other filters play no part here.
 */
import type { Signal } from "~/signals/signal";
import { mentions } from "~/ui/mentions";
import type { Narrowing } from "./discover-filters";

type LatestRow = Pick<
  Signal,
  "id" | "asset" | "direction" | "entry_price" | "fill_price" | "created_at" | "provider_id" | "asset_type"
> & { providers: { name: string; avatar_url: string | null; is_verified: boolean } | null };

export type LatestSignal = Omit<LatestRow, "providers"> & {
  provider_name: string | null;
  provider_avatar: string | null;
  is_verified: boolean;
};

/** The cards of the newest signals that match what was typed, by asset or provider. */
export function latestSignalCards(rows: LatestRow[], { searchQuery, filters }: Narrowing): LatestSignal[] {
  // Flattening comes first because both filters work on the flat fields. A signal without a
  // provider counts as unverified, and so disappears when only verified ones are wanted.
  return rows
    .map(({ providers, ...signal }) => ({
      ...signal,
      provider_name: providers?.name ?? null,
      provider_avatar: providers?.avatar_url ?? null,
      is_verified: providers?.is_verified ?? false,
    }))
    .filter(({ asset, provider_name: name }) => !searchQuery.trim() || mentions(searchQuery, asset, name))
    .filter((card) => card.is_verified || !filters.verified);
}
