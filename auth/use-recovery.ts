/*
 * Listens for the session that a recovery link brings and, after a wait of one second, asks once
 * whether there is a session at all.
 */
import { useEffect, useState } from "react";
import { getBackendClient } from "~/core/backend/client";

const patience = 1000;

/** Whether the visitor may choose a new password. A link's session can arrive after the wait has ended, too. */
export function useRecovery(): "checking" | "ready" | "refused" {
  const [state, setState] = useState<"checking" | "ready" | "refused">("checking");

  useEffect(() => {
    let mounted = true;
    const { auth } = getBackendClient();
    const { data } = auth.onAuthStateChange((event, session) => {
      if (event === "PASSWORD_RECOVERY" || (event === "SIGNED_IN" && session)) setState("ready");
    });
    const timer = setTimeout(async () => {
      const session = await auth.getSession().then(
        (answer) => answer.data.session,
        () => null,
      );
      // An event may have set "ready" while getSession was still running, so that state is kept. A
      // failed request counts as no session.
      if (mounted) setState((before) => (session || before === "ready" ? "ready" : "refused"));
    }, patience);
    return () => {
      mounted = false;
      clearTimeout(timer);
      data.subscription.unsubscribe();
    };
  }, []);

  return state;
}
