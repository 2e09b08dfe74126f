import type { UserAttributes } from "@supabase/supabase-js";

/** Changes what the user signs in with. The code for it is large and rarely needed, so it is fetched only now. */
export async function changeAccount(changes: UserAttributes): Promise<void> {
  const { signInClient } = await import("~/core/backend/sign-in-client");
  const { error } = await signInClient().updateUser(changes);
  if (error) throw error;
}
