import { type ReactNode, useEffect } from "react";
import { useLocation } from "react-router";
import { LocaleLink } from "~/core/locale/locale-link";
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
  const signIn = signInPath(pathname, search);

  useEffect(() => {
    if (!signedOut) return;
    const leave = () => replace(signIn);
    leave();
    // Without a connection that page may be out of reach, and the visitor stays here.
    window.addEventListener("online", leave);
    return () => window.removeEventListener("online", leave);
  }, [signedOut, signIn, replace]);

  if (loading) return <PageSpinner />;
  if (user) return children;
  return (
    <p className="wait-unseen flex min-h-dvh items-center justify-center gap-1 text-sm text-muted-foreground">
      You're signed out.
      <LocaleLink to={signIn} className="brand-link font-medium">
        Sign in
      </LocaleLink>
    </p>
  );
}
