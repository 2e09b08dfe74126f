/*
 * Reads a group's members together with their profiles, and removes one. Reading takes two steps,
 * membership rows first and then the profiles for their ids, joined in memory, so that a failed
 * profile read costs the names but not the list.
 */
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { isUuid } from "~/core/backend/is-uuid";
import { allRows, inLots, savedRow } from "~/core/backend/rows";
import type { ChatGroupRole } from "../chat-groups";

type Profile = Pick<Tables<"profiles">, "full_name" | "username" | "avatar_url">;

export type GroupMemberEntry = Profile & { user_id: string; role: ChatGroupRole };

const nobody: Profile = { full_name: null, username: null, avatar_url: null };

/** The members of a group. For somebody outside the list is empty: a channel tells them only how many are in it. */
export async function readMembers(groupId: string): Promise<GroupMemberEntry[]> {
  if (!isUuid(groupId)) return [];
  const client = getBackendClient();
  // The rows are fetched by ranges, so the order must leave no ties: user_id settles it between
  // people with the same joined_at, who could otherwise be repeated or skipped at a range's edge.
  const rows = await allRows((from, to) =>
    client
      .from("chat_group_members")
      .select("user_id, role")
      .eq("group_id", groupId)
      .order("joined_at")
      .order("user_id")
      .range(from, to),
  );
  const members = rows.flatMap(({ user_id, role }) => (user_id ? [{ user_id, role }] : []));
  const ids = members.map(({ user_id }) => user_id);
  // When the profiles can't be read, the members are listed without names.
  const profiles = await inLots(ids, (some) =>
    client.from("profiles").select("user_id, full_name, username, avatar_url").in("user_id", some),
  ).catch(() => []);
  // Looking profiles up by id keeps the members in joining order, whatever order the profiles came
  // in.
  const known = new Map(profiles.map((profile) => [profile.user_id, profile]));
  return members.map((member) => ({ ...(known.get(member.user_id) ?? nobody), ...member }));
}

/**
 * Asks for the deleted row back, because a delete that matches nothing is no error by itself.
 */
export const removeMember = (groupId: string, userId: string) =>
  savedRow(
    getBackendClient()
      .from("chat_group_members")
      .delete()
      .match({ group_id: groupId, user_id: userId })
      .select("user_id")
      .maybeSingle(),
    "This member couldn't be removed",
  );
