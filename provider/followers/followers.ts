/*
 * Describes two reads of a provider's followers: a paged, searchable list and the overall counts.
 * Both go through database functions that aren't passed the provider's id; here the id only keeps
 * the cached results apart.
 */
import { queryOptions } from "@tanstack/react-query";
import { startOfMonth } from "date-fns/startOfMonth";
import { getBackendClient } from "~/core/backend/client";
import type { Database } from "~/core/backend/database.gen";
import { containing, oneOrNone, rowsOf } from "~/core/backend/rows";
import type { PagedList } from "~/core/query/use-pages";
import { rightNow } from "~/ui/clock";

/**
 * Taken from the generated database types, so it follows the row that `my_followers` returns.
 */
export type Follower = Database["public"]["Functions"]["my_followers"]["Returns"][number];

/** Who follows the reader, whose provider it is, by name. */
export const followersOf = (providerId: string, search: string): PagedList<Follower> => ({
  queryKey: ["provider-followers", providerId, search],
  shows: ["provider_followers", "profiles"],
  read: async (page, size) => {
    // Pages count from 1 and rows from 0: page 3 with a size of 20 starts at row 40.
    const asked = { _pattern: containing(search), _from: (page - 1) * size, _most: size };
    const rows = await rowsOf(getBackendClient().rpc("my_followers", asked));
    // The total comes along in the rows and is read from the first. A page without rows has none
    // to read, so it gives 0.
    return { rows, total: rows[0]?.total ?? 0 };
  },
});

/** How many follow the reader, have a paid plan, and have come this month. */
export const followerCounts = (providerId: string) =>
  queryOptions({
    queryKey: ["provider-follower-counts", providerId],
    meta: { shows: ["provider_followers", "profiles"] },
    // The month begins at local midnight and is sent as the same moment in UTC.
    queryFn: () =>
      oneOrNone(
        getBackendClient()
          .rpc("count_my_followers", { _since: startOfMonth(rightNow()).toISOString() })
          .maybeSingle(),
      ),
    refetchOnMount: "always",
  });
