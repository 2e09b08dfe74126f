import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { allRows, missingRight, rowsOf, savedRow } from "~/core/backend/rows";
import { storedSession } from "~/core/backend/session-store";

type Assignment = Tables<"account_manager_assignments">;

const columns =
  "id, user_id, full_name, email, avatar_url, subscription_tier, account_manager_assignments(id, manager_name, manager_email, manager_avatar_url, booking_url, assigned_at)";

async function readEliteUsers() {
  const users = await allRows((from, to) =>
    getBackendClient()
      .from("profiles")
      .select(columns)
      .eq("subscription_tier", "elite")
      .order("created_at", { ascending: false })
      .order("id")
      .range(from, to),
  );
  return users.map(({ account_manager_assignments, ...user }) => ({
    ...user,
    // One object or a list: that depends on whether the service knows that there is only one.
    manager: [account_manager_assignments].flat().at(0) ?? null,
  }));
}

export type EliteUser = Awaited<ReturnType<typeof readEliteUsers>>[number];

/** Everybody with the Elite plan, also after it has run out, and who looks after them. */
export const eliteUsers = queryOptions({
  queryKey: ["admin-elite-users"],
  meta: { shows: ["profiles", "account_manager_assignments"] },
  queryFn: readEliteUsers,
  refetchOnMount: true,
});

export type Manager = Pick<Assignment, "manager_name" | "manager_email" | "manager_avatar_url" | "booking_url">;

/** Also changes the manager of somebody who has one, and keeps the day of the first assignment. */
export async function assignManager(userId: string, manager: Manager): Promise<void> {
  const me = storedSession()?.user.id;
  const row = { elite_user_id: userId, manager_user_id: me, ...manager, assigned_by: me };
  await rowsOf(getBackendClient().from("account_manager_assignments").upsert(row, { onConflict: "elite_user_id" }));
}

export async function removeManager(userId: string): Promise<void> {
  const assignments = getBackendClient().from("account_manager_assignments");
  await savedRow(assignments.delete().eq("elite_user_id", userId).select("id").maybeSingle(), missingRight);
}
