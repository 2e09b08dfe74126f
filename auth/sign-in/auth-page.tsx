import { useEffect, useState } from "react";
import { useLocation } from "react-router";
import { useLocaleRouter } from "~/core/locale/navigation";
import { keepReturnPath, keptReturnPath } from "~/core/session/return-path";
import { useAuth } from "~/core/session/use-auth";
import { PageSpinner } from "~/ui/page-spinner";
import { AuthCard } from "./auth-card";
import { routeAfterSignIn } from "./route-after-sign-in";

/** Lets a visitor in, and sends whoever is signed in on to the right page. */
export function AuthPage() {
  const { user, loading } = useAuth();
  const { replace } = useLocaleRouter();
  const { search, state } = useLocation();
  const query = new URLSearchParams(search);
  const wantedReturn = query.get("returnTo");
  const [isVisitor, setIsVisitor] = useState(false);
  const userId = user?.id;

  useEffect(() => keepReturnPath(wantedReturn), [wantedReturn]);

  useEffect(() => {
    if (loading) return;
    if (!userId) {
      setIsVisitor(true);
      return;
    }
    let current = true;
    void routeAfterSignIn(userId).then((path) => {
      if (current) replace(path);
    });
    return () => {
      current = false;
    };
  }, [loading, userId, replace]);

  // Whoever signs in here keeps seeing the busy form until the next page is there.
  if (!isVisitor) return <PageSpinner />;
  return <AuthCard opensOn={query.get("mode") ?? state?.mode ?? null} returnTo={keptReturnPath()} />;
}
