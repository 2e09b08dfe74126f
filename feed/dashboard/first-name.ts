import type { User } from "@supabase/supabase-js";

/** What the dashboard calls its user; `otherwise` when nothing is known of them. */
export function firstName(
  { email, user_metadata }: Pick<User, "email" | "user_metadata">,
  otherwise = "Trader",
): string {
  const name: string = user_metadata.full_name || email?.split("@")[0] || "";
  return name.trim().split(/\s+/)[0] || otherwise;
}
