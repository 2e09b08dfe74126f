import { focusManager } from "@tanstack/react-query";
import { type ReactNode, useEffect } from "react";
import { useLocation } from "react-router";
import { useIsAdmin } from "~/admin/use-is-admin";
import { useLocaleRouter } from "~/core/locale/navigation";
import { cleanPath } from "~/core/locale/routing";
import { keepReturnPath } from "~/core/session/return-path";
import { useAuth } from "~/core/session/use-auth";
import { PageSpinner } from "~/ui/page-spinner";

/** Keeps everybody but administrators and staff out of what it encloses. */
export function AdminGuard({ children }: { children: ReactNode }) {
  const { user, loading } = useAuth();
  const { isAdmin, isLoading } = useIsAdmin();
  const { replace } = useLocaleRouter();
  const { pathname, search } = useLocation();
  const isKnown = !loading && !isLoading;
  const elsewhere = !isKnown || (user && isAdmin) ? null : user ? "/dashboard" : "/auth";
  const wanted = cleanPath(pathname) + search;

  // The query cache only notices when a hidden tab is shown again, not when its window gets the focus.
  useEffect(() => {
    const notice = () => focusManager.onFocus();
    window.addEventListener("focus", notice);
    return () => window.removeEventListener("focus", notice);
  }, []);

  useEffect(() => {
    if (!elsewhere) return;
    // Staff whose session has ended come back to where they were.
    if (elsewhere === "/auth") keepReturnPath(wanted);
    replace(elsewhere);
  }, [elsewhere, wanted, replace]);

  if (!isKnown) {
    return (
      <div className="flex min-h-dvh flex-col">
        <PageSpinner />
      </div>
    );
  }
  return elsewhere ? null : children;
}
