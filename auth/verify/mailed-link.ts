import { inAppPath } from "~/core/locale/in-app-path";

const types = ["signup", "invite", "magiclink", "recovery", "email_change", "email"] as const;

interface MailedLink {
  token_hash: string;
  type: (typeof types)[number];
  /** The page that follows. */
  target: string;
}

/** What a mailed link asks for, or what is wrong with it. */
export function readMailedLink(query: string): MailedLink | { fault: string } {
  const parameters = new URLSearchParams(query);
  const token_hash = parameters.get("token_hash") || parameters.get("token");
  if (!token_hash) return { fault: "The verification link is incomplete. Please request a new one." };
  const named = parameters.get("type") ?? "signup";
  const type = types.find((known) => known === named);
  if (!type) return { fault: "Invalid verification type." };
  return { token_hash, type, target: inAppPath(parameters.get("next")) ?? "/dashboard" };
}
