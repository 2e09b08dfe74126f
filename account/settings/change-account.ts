import type { UserAttributes } from "@supabase/supabase-js";

/** Changes what the user signs in with. What does it is heavy, and few come for it. */
export async function changeAccount(changes: UserAttributes): Promise<void> {
  const { signInClient } = await import("~/core/backend/sign-in-client");
  const { error } = await signInClient().updateUser(changes);
  if (error) throw error;
}
