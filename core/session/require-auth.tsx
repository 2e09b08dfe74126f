import { type ReactNode, useEffect } from "react";
import { useLocation } from "react-router";
import { useLocaleRouter } from "~/core/locale/navigation";
import { PageSpinner } from "~/ui/page-spinner";
import { signInPath } from "./sign-in-path";
import { useAuth } from "./use-auth";

/** Keeps visitors out of what it encloses and sends them to the sign-in page. */
export function RequireAuth({ children }: { children: ReactNode }) {
  const { user, loading } = useAuth();
  const { replace } = useLocaleRouter();
  const { pathname, search } = useLocation();
  const signedOut = !loading && !user;

  useEffect(() => {
    if (signedOut) replace(signInPath(pathname, search));
  }, [signedOut, pathname, search, replace]);

  if (loading) return <PageSpinner />;
  return user ? children : null;
}
