import { queryOptions, skipToken } from "@tanstack/react-query";
import { decide } from "~/admin/decide";
import { peopleOf } from "~/admin/people-of";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { containing, quoted, rowsOf } from "~/core/backend/rows";
import { insertOnce, unlessDone } from "~/core/backend/stored-once";
import type { Grants } from "./grants";

async function readStaff() {
  const members = await rowsOf(
    getBackendClient().from("staff_members").select().order("hired_at", { ascending: false }),
  );
  const people = await peopleOf(members.map(({ user_id }) => user_id));
  return members.map((member) => ({ ...member, profile: people.get(member.user_id) }));
}

export type StaffMember = Awaited<ReturnType<typeof readStaff>>[number];

/** Everybody who was ever hired, the newest first. */
export const staffMembers = queryOptions({
  queryKey: ["admin-staff-members-v2"],
  meta: { shows: ["staff_members", "profiles"] },
  queryFn: readStaff,
  refetchOnMount: true,
});

const shortest = 2;
const most = 8;

async function findCandidates(typed: string) {
  const text = quoted(containing(typed));
  const people = await rowsOf(
    getBackendClient()
      .from("profiles")
      .select("user_id, full_name, email, avatar_url, username")
      .or(`full_name.ilike.${text},email.ilike.${text},username.ilike.${text}`)
      .limit(most),
  );
  if (people.length === 0) return people;
  const ids = people.map(({ user_id }) => user_id);
  // When this can't be read, people who are staff already are offered, too. Hiring them is refused.
  const { data: staff } = await getBackendClient().from("staff_members").select("user_id").in("user_id", ids);
  return people.filter(({ user_id }) => !staff?.some((member) => member.user_id === user_id));
}

export type Candidate = Awaited<ReturnType<typeof findCandidates>>[number];

export const isSearchable = (typed: string): boolean => typed.trim().length >= shortest;

/** People who aren't staff, by any part of their name, handle or address. */
export const staffCandidates = (typed: string) =>
  queryOptions({
    queryKey: ["staff-candidates", typed],
    meta: { shows: ["profiles", "staff_members"] },
    queryFn: isSearchable(typed) ? () => findCandidates(typed) : skipToken,
  });

/** A member's role, title and department, without their rights. */
export type Post = Pick<StaffMember, "staff_role" | "job_title" | "department">;

export async function hireStaff(userId: string, post: Post): Promise<void> {
  await insertOnce("staff_members", { user_id: userId, ...post, is_active: true }).catch((error) => {
    throw error.code === "23505" ? new Error("This person is staff already") : error;
  });
}

/** Never cached, since staff decide on it who may do what. */
export const staffGrants = (staffId: string) =>
  queryOptions({
    queryKey: ["staff-permissions", staffId],
    meta: { shows: ["staff_permissions"] },
    queryFn: async (): Promise<Grants> => {
      const rows = await rowsOf(
        getBackendClient()
          .from("staff_permissions")
          .select("module, can_view, can_edit, can_delete")
          .eq("staff_id", staffId),
      );
      return Object.fromEntries(rows.map(({ module, ...grant }) => [module, grant]));
    },
    gcTime: 0,
  });

/**
 * Changes a member's rights from those that somebody saw to those that they want. What colleagues have changed
 * meanwhile stays.
 */
export async function changeGrants(staffId: string, shown: Grants, wanted: Grants): Promise<void> {
  const change = () =>
    rowsOf(getBackendClient().rpc("change_grants", { _staff_id: staffId, _shown: shown, _wanted: wanted }));
  await unlessDone(change(), change); // a second time changes nothing
}

/** Takes away a member's access or gives it back. Their rights stay stored. */
export const switchStaffMember = ({ id, is_active }: Pick<Tables<"staff_members">, "id" | "is_active">) =>
  decide("staff_members", { id, is_active }, { is_active: !is_active });
