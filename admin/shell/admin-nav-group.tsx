/*
 * Draws one heading of the console's menu and, while it is unfolded, the links below it. Folding
 * by hand lasts until the next page: the state remembers the path it belongs to and falls back to
 * `defaultOpen` when the path changes.
 */
import { ChevronDown, ChevronRight } from "lucide-react";
import { useId, useState } from "react";
import { Link } from "react-router";
import { cn } from "~/ui/cn";
import type { AdminNavGroupItems } from "./admin-nav-groups";
import { isActiveLink } from "./module-key-for-path";

interface AdminNavGroupProps {
  /**
   * Holds at least one item, because `useModuleAccess` drops groups that end up empty.
   */
  group: AdminNavGroupItems;
  normalizedPath: string;
  /**
   * Read when the group mounts and when the path changes; a change in between has no effect.
   */
  defaultOpen: boolean;
  onNavigate: () => void;
}

/** One group of the console's menu, which folds. */
export function AdminNavGroup({ group, normalizedPath, defaultOpen, onNavigate }: AdminNavGroupProps) {
  // The shell draws the menu in two places, so a fixed id could occur twice in the document.
  const list = useId();
  // Path and fold are one value so that a page change is noticed while rendering, and React
  // renders again before the outdated fold is painted. The comparison below also ends that
  // repetition. Finance, opened by hand on "/admin/users", is folded again on "/admin/roles",
  // while Users is open there even if it was folded before.
  const [{ path, isOpen }, setOpen] = useState({ path: normalizedPath, isOpen: defaultOpen });
  // On a new page, the group of that page is open. The menu isn't mounted anew, so that it keeps its focus and scroll
  // position.
  if (path !== normalizedPath) setOpen({ path: normalizedPath, isOpen: defaultOpen });
  // Marks the heading even when the group is folded and its lit link can't be seen.
  const isActive = group.items.some(({ href }) => isActiveLink(normalizedPath, href));
  const Chevron = isOpen ? ChevronDown : ChevronRight;
  return (
    <li>
      <button
        type="button"
        aria-expanded={isOpen}
        aria-controls={isOpen ? list : undefined}
        onClick={() => setOpen({ path, isOpen: !isOpen })}
        className={cn(
          "flex h-8 w-full items-center gap-2.5 rounded-md px-2.5 text-xs font-medium text-sidebar-muted transition-colors hover:bg-sidebar-accent hover:text-sidebar-foreground max-lg:h-10",
          isActive && "font-semibold text-sidebar-foreground",
        )}
      >
        <group.icon aria-hidden className="size-4 shrink-0" />
        <span className="flex-1 truncate text-left">{group.label}</span>
        <Chevron aria-hidden className="size-3.5 shrink-0" />
      </button>
      {isOpen && (
        <ul id={list} className="mt-px mb-1 ml-4.5 flex flex-col gap-px border-l border-sidebar-border pl-2">
          {group.items.map(({ href, label, icon: Icon }) => {
            // Pages below a link count as well, so "/admin/kyc/7" lights "/admin/kyc".
            const isHere = isActiveLink(normalizedPath, href);
            return (
              <li key={href}>
                <Link
                  to={href}
                  onClick={onNavigate}
                  aria-current={isHere ? "page" : undefined}
                  className={cn(
                    "flex h-7.5 items-center gap-2 rounded-md px-2 text-xs text-sidebar-foreground transition-colors hover:bg-sidebar-accent max-lg:h-10",
                    isHere &&
                      "bg-sidebar-primary/15 font-medium text-sidebar-primary hover:bg-sidebar-primary/15 hover:text-sidebar-primary",
                  )}
                >
                  <Icon aria-hidden className="size-3.5 shrink-0" />
                  <span className="truncate">{label}</span>
                </Link>
              </li>
            );
          })}
        </ul>
      )}
    </li>
  );
}
