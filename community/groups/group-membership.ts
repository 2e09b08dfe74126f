/*
 * Looks up one user's row in a group, for the role and the mute time. Without a valid group id or
 * a user id the query is skipped and fetches nothing, so its data is undefined, which differs from
 * null, the answer for no membership.
 */
import { queryOptions, skipToken } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { isUuid } from "~/core/backend/is-uuid";
import { oneOrNone } from "~/core/backend/rows";

const readMembership = (groupId: string, userId: string) =>
  oneOrNone(
    getBackendClient()
      .from("chat_group_members")
      .select("role, muted_until")
      .match({ group_id: groupId, user_id: userId })
      .maybeSingle(),
  );

/** What the user is in a group; null for whoever is no member. */
export const groupMembership = (groupId: string | undefined, userId: string | undefined) =>
  queryOptions({
    queryKey: ["chat-group-membership", groupId, userId],
    meta: { shows: ["chat_group_members"] },
    queryFn: isUuid(groupId) && userId ? () => readMembership(groupId, userId) : skipToken,
    staleTime: 30_000,
    refetchOnMount: true,
  });
