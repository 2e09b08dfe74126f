import { skipToken, useQuery } from "@tanstack/react-query";
import type { ReactNode } from "react";
import { useIsAdmin } from "~/admin/use-is-admin";
import { getBackendClient } from "~/core/backend/client";
import { useAuth } from "~/core/session/use-auth";
import { PageSpinner } from "~/ui/page-spinner";

async function isModerator(userId: string): Promise<boolean> {
  const { data, error } = await getBackendClient().rpc("is_moderator", { _user_id: userId });
  if (error) console.error("Error checking moderator status:", error);
  return !error && data === true;
}

/** Whether the signed-in user is a moderator. A failed check counts as a no. */
function useIsModerator() {
  const userId = useAuth().user?.id;
  return useQuery({
    queryKey: ["is-moderator", userId],
    meta: { shows: ["user_roles"] },
    queryFn: userId ? () => isModerator(userId) : skipToken,
  });
}

interface ModeratorsOnlyProps {
  /** What everybody else sees. */
  denied: ReactNode;
  children: ReactNode;
}

/** For pages that moderators may also see. So far the console lets in only those of them who are staff. */
export function ModeratorsOnly({ denied, children }: ModeratorsOnlyProps) {
  const admission = useIsAdmin();
  const moderator = useIsModerator();
  if (admission.isAdmin || moderator.data) return children;
  return admission.isLoading || moderator.isLoading ? <PageSpinner /> : denied;
}
