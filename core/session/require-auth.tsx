import { type ReactNode, useEffect } from "react";
import { useLocation } from "react-router";
import { LocaleLink } from "~/core/locale/locale-link";
import { useLocaleRouter } from "~/core/locale/navigation";
import { cleanPath } from "~/core/locale/routing";
import { PageSpinner } from "~/ui/page-spinner";
import { toRegister } from "./open-to-register";
import { keepReturnPath } from "./return-path";
import { useAuth } from "./use-auth";

/**
 * Shows its children to signed-in users, and sends visitors to the sign-in page, from which they return. The children
 * are also drawn while the session is still unknown; a script in the built page's head then hides them from visitors.
 */
export function RequireAuth({ children }: { children: ReactNode }) {
  const { user, loading } = useAuth();
  const { replace } = useLocaleRouter();
  const { pathname, search, hash } = useLocation();
  const signedOut = !loading && !user;
  const wanted = cleanPath(pathname) + search + hash;

  useEffect(() => {
    if (!signedOut) return;
    keepReturnPath(wanted);
    // People who come to apply as a provider are mostly new, and see the form for a new account.
    const leave = () => replace("/auth", wanted.startsWith("/become-a-provider") ? toRegister : undefined);
    leave();
    // Without a connection the sign-in page may not load. The visitor is sent there once it is back.
    window.addEventListener("online", leave);
    return () => window.removeEventListener("online", leave);
  }, [signedOut, wanted, replace]);

  useEffect(() => void delete document.documentElement.dataset.visitor, []);

  if (user || loading) {
    return (
      <>
        {loading && (
          <div className="hidden in-data-visitor:contents">
            <PageSpinner />
          </div>
        )}
        <div className={loading ? "contents in-data-visitor:hidden" : "contents"}>{children}</div>
      </>
    );
  }
  return (
    <p className="wait-unseen flex min-h-dvh items-center justify-center gap-1 text-sm text-muted-foreground">
      You're signed out.
      <LocaleLink to="/auth" className="brand-link font-medium">
        Sign in
      </LocaleLink>
    </p>
  );
}
