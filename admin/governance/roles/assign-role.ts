import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";
import type { UserRole } from "~/core/session/roles";
import { grantRole, type UserWithRoles } from "../user-roles";

/** Creates the provider's own record. That comes before the role, so that nobody holds the role without one. */
async function addProvider({ user_id, full_name, avatar_url }: UserWithRoles): Promise<void> {
  const provider = { user_id, name: full_name || "New Provider", avatar_url };
  const add = () =>
    rowsOf(getBackendClient().from("providers").upsert(provider, { onConflict: "user_id", ignoreDuplicates: true }));
  try {
    await add().catch(add); // it may have been stored already, and a second time changes nothing
  } catch (error) {
    console.error("Failed to create provider record:", error);
    throw new Error("Role not assigned: the provider profile couldn't be created. Please contact support.");
  }
}

export async function assignRole(user: UserWithRoles, role: UserRole): Promise<void> {
  if (role === "provider") await addProvider(user);
  await grantRole(user.user_id, role);
}
