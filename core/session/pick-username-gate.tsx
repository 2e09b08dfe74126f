import { queryOptions, skipToken, useQuery, useQueryClient } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { oneOrNone } from "~/core/backend/rows";
import { late, useLate } from "~/core/late";
import { coreKeys } from "../keys";
import { useAuth } from "./use-auth";

async function readUsername(userId: string): Promise<string> {
  const profiles = getBackendClient().from("profiles");
  const profile = await oneOrNone(profiles.select("username").eq("user_id", userId).maybeSingle());
  return profile?.username ?? "";
}

/** The user's handle, "" without one. Nobody is asked to pick one before this is known, so a failed read goes on trying. */
export const ownUsername = (userId: string | undefined) =>
  queryOptions({
    queryKey: [...coreKeys.username, userId],
    meta: { shows: ["profiles"] },
    queryFn: userId ? () => readUsername(userId) : skipToken,
    staleTime: Number.POSITIVE_INFINITY,
    refetchOnReconnect: false,
    retry: true,
  });

// Nearly everybody has a handle, and never needs the dialog.
const pickUsernameDialog = late(() =>
  import("./pick-username-dialog").then(({ PickUsernameDialog }) => PickUsernameDialog),
);

/** Holds a signed-in user without a handle until one is saved. */
export function PickUsernameGate() {
  const userId = useAuth().user?.id;
  const queries = useQueryClient();
  const { data: username } = useQuery(ownUsername(userId));
  const isMissing = username === "";
  const { data: PickUsernameDialog } = useLate(pickUsernameDialog, isMissing);

  if (!userId || !PickUsernameDialog) return null;
  const saved = (handle: string) => void queries.setQueryData(ownUsername(userId).queryKey, handle);
  return <PickUsernameDialog open={isMissing} userId={userId} onSaved={saved} />;
}
