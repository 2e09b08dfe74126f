import { useEffect } from "react";
import { getBackendClient } from "~/core/backend/client";
import { useAuth } from "~/core/session/use-auth";
import { rightNow } from "~/ui/clock";

const every = 30_000;

/** A beat that gets lost is made up for by the next one. */
function beat(userId: string): void {
  const profiles = getBackendClient().from("profiles");
  profiles
    .update({ last_seen_at: rightNow().toISOString() })
    .eq("user_id", userId)
    .then(undefined, () => {});
}

/** Tells others that the user is here, for as long as the calling page is open and visible. */
export function usePresenceHeartbeat(): void {
  const userId = useAuth().user?.id;
  useEffect(() => {
    if (!userId) return;
    let timer: ReturnType<typeof setInterval> | undefined;
    const stop = () => {
      clearInterval(timer);
      timer = undefined;
    };
    const look = () => {
      if (document.visibilityState !== "visible") return stop();
      if (timer !== undefined) return;
      beat(userId);
      timer = setInterval(() => beat(userId), every);
    };
    look();
    document.addEventListener("visibilitychange", look);
    return () => {
      document.removeEventListener("visibilitychange", look);
      stop();
    };
  }, [userId]);
}
