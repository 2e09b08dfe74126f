import { useEffect, useState } from "react";
import { followSession } from "~/core/backend/follow-session";

const patience = 1000;

/**
 * Whether the visitor may choose a new password, which takes a session. The one that a mailed link brings can still
 * arrive after "refused".
 */
export function useRecovery(): "checking" | "ready" | "refused" {
  const [state, setState] = useState<"checking" | "ready" | "refused">("checking");

  useEffect(() => {
    const stopFollowing = followSession((session) => {
      if (session) setState("ready");
    });
    const timer = setTimeout(() => setState((before) => (before === "ready" ? "ready" : "refused")), patience);
    return () => {
      clearTimeout(timer);
      stopFollowing();
    };
  }, []);

  return state;
}
