import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { allRows, quoted } from "~/core/backend/rows";
import type { Signal } from "../signal";
import { withNews } from "./own-signal-list";

const readSignals = (providerId: string, only?: string) =>
  allRows<Signal>((from, to) => {
    const signals = getBackendClient().from("signals").select("*").eq("provider_id", providerId);
    return (only ? signals.or(only) : signals).order("created_at", { ascending: false }).order("id").range(from, to);
  });

/** What is closed or cancelled never changes: of a known list, only the open signals and later ones are read again. */
async function readNews(providerId: string, known: Signal[]): Promise<Signal[] | null> {
  const [newest] = known;
  if (!newest) return null;
  const only = `status.in.(pending,active),created_at.gt.${quoted(newest.created_at)}`;
  return withNews(known, await readSignals(providerId, only));
}

/** Every signal that the provider has published, newest first. */
export const ownSignals = (providerId: string) =>
  queryOptions({
    queryKey: ["provider-signals", providerId],
    meta: { shows: ["signals"] },
    queryFn: async ({ client, queryKey }) =>
      (await readNews(providerId, client.getQueryData<Signal[]>(queryKey) ?? [])) ?? readSignals(providerId),
    refetchInterval: 10_000,
    staleTime: 5_000,
    refetchOnMount: true,
  });
