/*
 * Opens the invitation when the address carries a code, otherwise the list of groups; without a
 * user it shows nothing.
 */
import { useSearchParams } from "react-router";
import { useAuth } from "~/core/session/use-auth";
import { JoinByInvite } from "./join-by-invite";
import { JoinableGroupsList } from "./joinable-groups-list";

export function JoinGroupPage() {
  const { user } = useAuth();
  const code = useSearchParams()[0].get("code");
  if (!user) return null;
  // The key starts the invitation afresh for another code, so the state of an earlier join isn't
  // carried over.
  return code ? <JoinByInvite key={code} code={code} userId={user.id} /> : <JoinableGroupsList />;
}
