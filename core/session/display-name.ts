import type { User } from "@supabase/supabase-js";

type Named = Pick<User, "email" | "user_metadata">;

/** What the user signs in with: an address or, without one, a phone number. */
export const contactOf = (user: Pick<User, "email" | "phone"> | null): string | undefined => user?.email || user?.phone;

/** What the user is called on the screen. */
export const displayName = (user: Named | null, otherwise = "User"): string =>
  user?.user_metadata.full_name || user?.email?.split("@")[0] || otherwise;
