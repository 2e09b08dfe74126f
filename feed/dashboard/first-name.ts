import type { User } from "@supabase/supabase-js";
import { displayName } from "~/core/session/display-name";

/** What the dashboard calls its user; `otherwise` when nothing is known of them. */
export const firstName = (user: Pick<User, "email" | "user_metadata">, otherwise = "Trader"): string =>
  displayName(user, "").trim().split(/\s+/)[0] || otherwise;
