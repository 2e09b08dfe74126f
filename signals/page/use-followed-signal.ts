import { useQuery, useQueryClient } from "@tanstack/react-query";
import { useLiveRows } from "~/core/backend/use-live-rows";
import { anyLivePrice } from "./live-price";
import { signalDetails } from "./signal-details";

/**
 * Reads a signal again whenever it changes. Once it was deleted, `error` is a `MissingSignal`, and `data` still holds
 * what was read last.
 */
export function useFollowedSignal(id: string | undefined) {
  const queries = useQueryClient();
  const query = signalDetails(id);
  const refresh = () => queries.invalidateQueries({ queryKey: query.queryKey });

  useLiveRows(id ? `signal-${id}` : null, [{ table: "signals", filter: `id=eq.${id}` }], {
    onChange: () => {
      void refresh();
      // The change was caused by a new price. With the old one, an order that was just filled would seem to have a
      // profit.
      void queries.invalidateQueries({ queryKey: anyLivePrice });
    },
    onSubscribed: async () => {
      // The first read may have begun before the channel heard anything, and miss a change. So it is repeated once it
      // has ended.
      const isFirstRead = queries.getQueryData(query.queryKey) === undefined;
      await refresh();
      // If the first read has failed, nothing is shown that could be out of date.
      if (isFirstRead && queries.getQueryData(query.queryKey)) await refresh();
    },
  });
  return useQuery(query);
}
