/*
 * Puts the menu and a header around a console page and decides what stands in the page's place.
 * The address is reduced to a comparable path, the path gives a module, and the member's grants
 * say whether that module may be viewed. `AdminGuard` encloses all of it, so the frame appears
 * only for those let into the console.
 */
import { Menu, X } from "lucide-react";
import { type ReactNode, useRef, useState } from "react";
import { Navigate, useLocation } from "react-router";
import { SideDrawer } from "~/core/chrome/side-drawer";
import { skipLook } from "~/core/chrome/skip-look";
import { Button } from "~/ui/button";
import { ErrorPanel } from "~/ui/error-panel";
import { PageSpinner } from "~/ui/page-spinner";
import { AdminGuard } from "./admin-guard";
import { AdminMenu, ConsoleMark } from "./admin-menu";
import { consolePath, moduleKeyForPath } from "./module-key-for-path";
import { NoModuleAccess } from "./no-module-access";
import { useModuleAccess } from "./use-module-access";

/**
 * The frame of every console page. A page that the member may not see is never drawn, and so asks the backend for
 * nothing.
 */
export function AdminShell({ children }: { children: ReactNode }) {
  const { pathname } = useLocation();
  // "/en/admin/users/" and "/admin/users" both give "/admin/users". It is also the key of `main`,
  // so another path mounts the page anew, while a change in the query string doesn't.
  const path = consolePath(pathname);
  // Read here, and not within `AdminGuard`, so that both reads run at the same time.
  const access = useModuleAccess();
  // Concerns the drawer alone; the sidebar is shown or hidden by screen width.
  const [isMenuOpen, setMenuOpen] = useState(false);
  // `main` has a `tabIndex` of -1 so that the skip button can focus it without making it a tab
  // stop.
  const page = useRef<HTMLElement>(null);
  const closeMenu = () => setMenuOpen(false);
  const module = moduleKeyForPath(path);
  // An address without a module passes. Until the grants are read this can be false for a page
  // that is allowed, hence the check of `isLoading` first in `main`.
  const mayView = !module || access.mayView(module);
  // Members who may not see the console's first page begin with the first one that they may see.
  const start = path === "/admin" ? access.groups[0]?.items[0]?.href : undefined;
  // The order of the cases in `main` matters. A page that may be viewed stays even if one of the
  // reads failed, and a failed read is reported before anything is called forbidden. With only
  // `kyc` granted, "/admin" leads to "/admin/kyc", but "/admin/payouts" shows the refusal.
  return (
    <AdminGuard>
      <div className="flex min-h-dvh">
        <button type="button" onClick={() => page.current?.focus()} className={skipLook}>
          Skip to content
        </button>
        <aside className="sticky top-0 hidden h-dvh w-56 shrink-0 flex-col border-r border-sidebar-border bg-sidebar pt-(--top-inset) lg:flex">
          <AdminMenu access={access} path={path} onNavigate={closeMenu} />
        </aside>
        <SideDrawer isOpen={isMenuOpen} onClose={closeMenu} className="w-64">
          <AdminMenu
            access={access}
            path={path}
            onNavigate={closeMenu}
            control={
              <Button
                variant="ghost"
                size="icon"
                title="Close sidebar"
                aria-label="Close sidebar"
                onClick={closeMenu}
                className="-mr-1.5"
              >
                <X aria-hidden />
              </Button>
            }
          />
        </SideDrawer>
        <div className="flex min-w-0 flex-1 flex-col">
          <header className="sticky top-0 z-30 border-b bg-sidebar pt-(--top-inset)">
            <div className="flex h-12 items-center gap-2 px-2 sm:px-3 lg:px-6">
              <Button
                variant="ghost"
                size="icon"
                title="Open sidebar"
                aria-label="Open sidebar"
                onClick={() => setMenuOpen(true)}
                className="lg:hidden"
              >
                <Menu aria-hidden />
              </Button>
              <ConsoleMark className="lg:hidden" />
              <span className="ml-auto text-xs font-medium text-muted-foreground">Admin Panel</span>
            </div>
          </header>
          <main ref={page} key={path} tabIndex={-1} className="flex flex-1 flex-col outline-hidden">
            {access.isLoading ? (
              <PageSpinner />
            ) : mayView ? (
              children
            ) : access.error ? (
              <div className="p-4">
                <ErrorPanel error={access.error} onRetry={access.retry} />
              </div>
            ) : start ? (
              <Navigate to={start} replace />
            ) : (
              <NoModuleAccess module={module} />
            )}
          </main>
        </div>
      </div>
    </AdminGuard>
  );
}
