import { useEffect } from "react";
import { followSession } from "~/core/backend/follow-session";
import { useLocaleRouter } from "~/core/locale/navigation";
import { holdsSession } from "~/core/site-root/entry-redirect";

function isKeptOnDevice(): boolean {
  try {
    return holdsSession(window.localStorage);
  } catch {
    return false;
  }
}

/**
 * Leads signed-in users from the landing page to their dashboard. It replaces the address, so that going back doesn't
 * lead here again.
 */
export function ReturningUserRedirect() {
  const { replace } = useLocaleRouter();
  useEffect(() => {
    if (isKeptOnDevice()) {
      replace("/dashboard");
      return;
    }
    // The session may also be kept for this tab alone, or begin in another tab.
    return followSession((session) => {
      if (session?.user) replace("/dashboard");
    });
  }, [replace]);
  return null;
}
