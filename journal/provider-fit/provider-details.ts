import { keepPreviousData, queryOptions, skipToken } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { inLots } from "~/core/backend/rows";

const readProviders = (ids: string[]) =>
  inLots(ids, (some) => getBackendClient().from("providers").select("id, name, avatar_url").in("id", some));

export const providerDetails = (ids: string[]) =>
  queryOptions({
    queryKey: ["provider-details", ids],
    meta: { shows: ["providers"] },
    queryFn: ids.length > 0 ? () => readProviders(ids) : skipToken,
    // When the journal gets a trade of another provider, all names are read again. The known ones stay meanwhile.
    placeholderData: keepPreviousData,
  });
