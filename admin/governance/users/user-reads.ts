/*
 * Reads what the user management page shows: four counts for the tiles, and one page of profiles
 * with their roles and bans. The page of profiles is read first, because its ids limit the two
 * reads that follow; the three are then joined in memory by `user_id`. The `meta.shows` lists name
 * the tables each query draws on, and the writes name theirs under `changes`.
 */
import { queryOptions } from "@tanstack/react-query";
import { countEach } from "~/admin/count-each";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { containing, countedRows, countOnly, quoted, rowsOf } from "~/core/backend/rows";
import type { UserRole } from "~/core/session/roles";
import { rolesByUser } from "../user-roles";

export const userFigures = queryOptions({
  queryKey: ["admin-user-stats"],
  meta: { shows: ["profiles", "providers", "user_bans"] },
  refetchOnMount: "always",
  queryFn: () => {
    const client = getBackendClient();
    // Each count is passed as a function, and its key becomes the name by which a tile reads the
    // figure.
    return countEach({
      total: () => client.from("profiles").select("*", countOnly),
      premium: () => client.from("profiles").select("*", countOnly).eq("is_premium", true),
      providers: () => client.from("providers").select("*", countOnly),
      banned: () => client.from("user_bans").select("*", countOnly).eq("is_active", true),
    });
  },
});

/**
 * Derived from the query, so a count added above reaches the tiles' type without further work.
 * `queryFn` is optional in the options' type, hence `NonNullable`.
 */
export type UserFigures = Awaited<ReturnType<NonNullable<typeof userFigures.queryFn>>>;

export type ListedUser = Tables<"profiles"> & { roles: UserRole[]; is_banned: boolean };

interface UserChoice {
  search: string;
  /**
   * Counts from 1.
   */
  page: number;
  /** The only user to show. */
  userId?: string;
}

/**
 * Shared with the page component, whose pager must divide the total by the same size as the range
 * below.
 */
export const usersOnPage = 20;

/**
 * One page of users, the newest first. A ban counts until somebody lifts it, even when it has run out. If roles or bans
 * can't be read the users aren't shown, since a banned one would look as if nothing were wrong.
 */
export const userPage = ({ search, page, userId }: UserChoice) =>
  queryOptions({
    queryKey: ["admin-users", search, page, ...(userId ? [userId] : [])],
    meta: { shows: ["profiles", "user_roles", "user_bans"] },
    refetchOnMount: true,
    queryFn: async (): Promise<{ users: ListedUser[]; total: number }> => {
      const client = getBackendClient();
      // The exact count covers all rows that match the filters, not just the page that is
      // returned.
      let chosen = client.from("profiles").select("*", { count: "exact" });
      if (userId) chosen = chosen.eq("user_id", userId);
      if (search) {
        // `or` takes its conditions as one string in which commas and brackets have a meaning, so
        // typed text has to be quoted before it goes in.
        const pattern = quoted(containing(search));
        chosen = chosen.or(`username.ilike.${pattern},full_name.ilike.${pattern}`);
      }
      // Both ends of a range are included: page 3 asks for rows 40 to 59. The second order, by
      // `id`, settles equal dates, without which a user could appear on two pages or on none.
      const { rows, total } = await countedRows(
        chosen
          .order("created_at", { ascending: false })
          .order("id")
          .range((page - 1) * usersOnPage, page * usersOnPage - 1),
      );
      const ids = rows.map((profile) => profile.user_id);
      const [roles, bans] = await Promise.all([
        rowsOf(client.from("user_roles").select("*").in("user_id", ids).order("role")),
        rowsOf(client.from("user_bans").select("*").in("user_id", ids).eq("is_active", true)),
      ]);
      const held = rolesByUser(roles);
      // A set, so several active bans of one user count as one.
      const banned = new Set(bans.map((ban) => ban.user_id));
      // Spreading keeps the order of the profiles. A user with no role rows is listed as a
      // "follower".
      const users = rows.map((profile) => ({
        ...profile,
        roles: held.get(profile.user_id) ?? ["follower" as const],
        is_banned: banned.has(profile.user_id),
      }));
      return { users, total };
    },
  });
