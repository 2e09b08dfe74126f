import { queryOptions } from "@tanstack/react-query";
import { saveEdited } from "~/admin/save-edited";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { allRows, missingRight, oneOrNone, savedRow } from "~/core/backend/rows";
import { storedSession } from "~/core/backend/session-store";

type Assignment = Tables<"account_manager_assignments">;

const columns = "id, user_id, full_name, email, avatar_url, subscription_tier, account_manager_assignments(*)";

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
    // Backends answer one object where they know that there can only be one, and a list otherwise.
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

const nobody: Manager = { manager_name: "", manager_email: "", manager_avatar_url: null, booking_url: null };

/** Assigns a manager, or changes the one that the form was `opened` with. The day of the first assignment stays. */
export async function assignManager(userId: string, opened: Assignment | undefined, manager: Manager): Promise<void> {
  const me = storedSession()?.user.id;
  const signed = { manager_user_id: me, assigned_by: me };
  const assignments = getBackendClient().from("account_manager_assignments");
  if (!opened) {
    const row = { elite_user_id: userId, ...manager, ...signed };
    const once = { onConflict: "elite_user_id", ignoreDuplicates: true };
    if (await oneOrNone(assignments.upsert(row, once).select("id").maybeSingle())) return;
  }
  // Somebody else has assigned a manager since the form was opened without one. Then both have changed the same fields,
  // and `saveEdited` asks before it overwrites them.
  const shown = opened ?? {
    ...(await savedRow(assignments.select().eq("elite_user_id", userId).maybeSingle(), missingRight)),
    ...nobody,
    updated_at: new Date(0).toISOString(),
  };
  await saveEdited("account_manager_assignments", shown, manager, signed);
}

export async function removeManager(userId: string): Promise<void> {
  const assignments = getBackendClient().from("account_manager_assignments");
  await savedRow(assignments.delete().eq("elite_user_id", userId).select("id").maybeSingle(), missingRight);
}
