import { signInClient } from "~/core/backend/sign-in-client";

interface NameAndPicture {
  full_name?: string | null;
  avatar_url?: string | null;
}

/** Header and sidebar show the account's own data, so a new name or picture is written there, too. */
export async function saveAccountData({ full_name, avatar_url }: NameAndPicture): Promise<void> {
  const { error } = await signInClient().updateUser({ data: { full_name, avatar_url } });
  if (error) throw error;
}
