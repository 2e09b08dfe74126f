/*
 * Draws the inside of the console's menu: the mark, the groups of links and the way back to the
 * app. Rights aren't checked here, since `access` brings groups that are already cut down to what
 * the member may see. Skeleton bars stand in for the list until those rights are read.
 */
import { ArrowLeft, ShieldCheck } from "lucide-react";
import type { ReactNode } from "react";
import { Link } from "react-router";
import { cn } from "~/ui/cn";
import { Skeleton } from "~/ui/skeleton";
import { Wordmark } from "~/ui/wordmark";
import { AdminNavGroup } from "./admin-nav-group";
import { isActiveLink } from "./module-key-for-path";
import type { useModuleAccess } from "./use-module-access";

/**
 * Stands at the head of the menu and again in the page header, where `AdminShell` passes
 * `lg:hidden` because the sidebar shows it from that width on.
 */
export const ConsoleMark = ({ className }: { className?: string }) => (
  <span className={cn("flex items-center gap-2", className)}>
    <ShieldCheck aria-hidden className="size-5 text-primary" />
    <Wordmark />
    <span className="text-xs text-muted-foreground">Admin</span>
  </span>
);

interface AdminMenuProps {
  /**
   * The shell calls the hook once and hands the same result to the sidebar and the drawer.
   */
  access: ReturnType<typeof useModuleAccess>;
  /**
   * Must come from `consolePath`, since links are compared with it as plain text.
   */
  path: string;
  onNavigate: () => void;
  /** The button that closes it, on narrow screens. */
  control?: ReactNode;
}

/** The console's menu, with the pages that the member may see. */
export function AdminMenu({ access, path, onNavigate, control }: AdminMenuProps) {
  // An empty list with an `error` says nothing about grants, so the note about missing modules is
  // held back then.
  const { groups, isLoading, error } = access;
  // Undefined on a page without a link, such as "/admin/account-managers"; then only the first
  // group starts open.
  const current = groups.find(({ items }) => items.some(({ href }) => isActiveLink(path, href)));
  return (
    <>
      <div className="flex h-12 shrink-0 items-center justify-between px-3">
        <ConsoleMark />
        {control}
      </div>
      <nav aria-label="Admin navigation" className="min-h-0 flex-1 overflow-y-auto overscroll-contain px-2 py-1">
        {isLoading ? (
          <div className="flex flex-col gap-2 p-2.5">
            {["w-24", "w-16", "w-28", "w-20"].map((width) => (
              <Skeleton key={width} className={cn("h-4", width)} />
            ))}
          </div>
        ) : (
          <ul className="flex flex-col gap-px">
            {groups.map((group, at) => (
              <AdminNavGroup
                key={group.label}
                group={group}
                normalizedPath={path}
                defaultOpen={at === 0 || group === current}
                onNavigate={onNavigate}
              />
            ))}
          </ul>
        )}
        {!isLoading && !error && groups.length === 0 && (
          <p className="p-2.5 text-xs text-sidebar-muted">No modules granted yet. Ask your admin.</p>
        )}
      </nav>
      <div className="shrink-0 border-t border-sidebar-border p-2">
        <Link
          to="/dashboard"
          className="flex h-8 items-center gap-2.5 rounded-md px-2.5 text-xs font-medium text-sidebar-foreground transition-colors hover:bg-sidebar-accent max-lg:h-10"
        >
          <ArrowLeft aria-hidden className="size-4" />
          Back to App
        </Link>
      </div>
    </>
  );
}
