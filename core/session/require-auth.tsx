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
 * Keeps visitors out of what it encloses and sends them to the sign-in page, from where they come back. What it encloses
 * also stands while nobody knows yet who is there. The built page hides it from visitors: its head can tell.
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
    // Whoever comes to apply as a provider is new here.
    const leave = () => replace("/auth", wanted.startsWith("/become-a-provider") ? toRegister : undefined);
    leave();
    // Without a connection that page may be out of reach, and the visitor stays here.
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
