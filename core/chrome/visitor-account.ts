import type { User } from "@supabase/supabase-js";

interface VisitorAccount {
  email: string;
  avatarUrl: string | null;
  initials: string;
}

/** What the public header shows of the signed-in user. Its initials have a letter for every word, the signed-in frame's have two. */
export function visitorAccount({
  email = "",
  user_metadata: metadata,
}: Pick<User, "email" | "user_metadata">): VisitorAccount {
  const words = String(metadata.full_name ?? "")
    .split(" ")
    .filter(Boolean);
  const initials = words.map((word) => [...word][0]).join("") || email.slice(0, 2) || "U";
  return { email, avatarUrl: metadata.avatar_url || null, initials: initials.toUpperCase() };
}
