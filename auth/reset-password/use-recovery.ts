import { useEffect, useState } from "react";
import { getBackendClient } from "~/core/backend/client";
import { followSession } from "~/core/backend/follow-session";

const patience = 1000;

/** Whether the visitor may choose a new password. A link's session can arrive after the wait has ended, too. */
export function useRecovery(): "checking" | "ready" | "refused" {
  const [state, setState] = useState<"checking" | "ready" | "refused">("checking");

  useEffect(() => {
    let mounted = true;
    const stopFollowing = followSession((session) => {
      if (session) setState("ready");
    });
    const timer = setTimeout(async () => {
      const session = await getBackendClient()
        .auth.getSession()
        .then(
          (answer) => answer.data.session,
          () => null,
        );
      if (mounted) setState((before) => (session || before === "ready" ? "ready" : "refused"));
    }, patience);
    return () => {
      mounted = false;
      clearTimeout(timer);
      stopFollowing();
    };
  }, []);

  return state;
}
