import type { User } from "@supabase/supabase-js";
import { contactOf } from "~/core/session/display-name";

interface VisitorAccount {
  contact: string | undefined;
  avatarUrl: string | null;
  initials: string;
}

/** What the public header shows of the signed-in user. Its initials have a letter for every word, the signed-in frame's have two. */
export function visitorAccount({
  email = "",
  phone,
  user_metadata: metadata,
}: Pick<User, "email" | "phone" | "user_metadata">): VisitorAccount {
  const words = String(metadata.full_name ?? "")
    .split(" ")
    .filter(Boolean);
  const initials = words.map((word) => [...word][0]).join("") || email.slice(0, 2) || "U";
  return {
    contact: contactOf({ email, phone }),
    avatarUrl: metadata.avatar_url || null,
    initials: initials.toUpperCase(),
  };
}
