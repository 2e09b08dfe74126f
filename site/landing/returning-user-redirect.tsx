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

/** Whoever is signed in has seen what the landing page says. Going back doesn't lead there again. */
export function ReturningUserRedirect() {
  const { replace } = useLocaleRouter();
  useEffect(() => {
    if (isKeptOnDevice()) {
      replace("/dashboard");
      return;
    }
    // A session can also live in this tab alone, or begin in another one.
    return followSession((session) => {
      if (session?.user) replace("/dashboard");
    });
  }, [replace]);
  return null;
}
