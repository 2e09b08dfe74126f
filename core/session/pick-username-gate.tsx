import { queryOptions, skipToken, useQuery, useQueryClient } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { oneOrNone } from "~/core/backend/rows";
import { correctUser } from "~/core/backend/session-store";
import { late, useLate } from "~/core/late";
import { useAuth } from "./use-auth";

async function readUsername(userId: string): Promise<string> {
  const profiles = getBackendClient().from("profiles");
  const columns = "username, full_name, avatar_url";
  const profile = await oneOrNone(profiles.select(columns).eq("user_id", userId).maybeSingle());
  if (!profile) return "";
  const { username, ...nameAndPicture } = profile;
  correctUser(userId, nameAndPicture);
  return username ?? "";
}

/**
 * The user's handle, or "" if they have none. Failed reads are repeated until one succeeds, since only then it is clear
 * whether to ask for a handle. The same read brings a name that the user has changed on another device.
 */
export const ownUsername = (userId: string | undefined) =>
  queryOptions({
    queryKey: ["own-username", userId],
    meta: { shows: ["profiles"] },
    queryFn: userId ? () => readUsername(userId) : skipToken,
    staleTime: Number.POSITIVE_INFINITY,
    refetchOnReconnect: false,
    retry: true,
  });

// Fetched on demand, since nearly everybody has a handle.
const pickUsernameDialog = late(() =>
  import("./pick-username-dialog").then(({ PickUsernameDialog }) => PickUsernameDialog),
);

/** Asks a signed-in user without a handle for one, in a dialog that stays until it is saved. */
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
