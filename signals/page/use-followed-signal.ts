import { useQuery, useQueryClient } from "@tanstack/react-query";
import { useLiveRows } from "~/core/backend/use-live-rows";
import { anyLivePrice } from "./live-price";
import { signalDetails } from "./signal-details";

/** A signal that is read again whenever it changes. Once it is deleted, a `MissingSignal` stands beside what was read. */
export function useFollowedSignal(id: string | undefined) {
  const queries = useQueryClient();
  const query = signalDetails(id);
  const refresh = () => queries.invalidateQueries({ queryKey: query.queryKey });

  useLiveRows(id ? `signal-${id}` : null, [{ table: "signals", filter: `id=eq.${id}` }], {
    onChange: () => {
      void refresh();
      // A price moved it: with the one from before, an order that was just filled would have a profit.
      void queries.invalidateQueries({ queryKey: anyLivePrice });
    },
    onSubscribed: async () => {
      // A first read that is still under way may have begun before the channel heard anything.
      const isFirstRead = queries.getQueryData(query.queryKey) === undefined;
      await refresh();
      // One that failed has shown nothing that could be out of date.
      if (isFirstRead && queries.getQueryData(query.queryKey)) await refresh();
    },
  });
  return useQuery(query);
}
