/*
 * Draws one row of the sidebar as a link and marks it when the current path lies within its
 * target. The mark consists of a colour, a bar at the left edge unless collapsed, and
 * `aria-current`. Collapsed, the label leaves the row but stays readable to screen readers and
 * appears as a `title`.
 */
import type { LucideIcon } from "lucide-react";
import { Link } from "react-router";
import type { Address } from "~/core/locale/addresses";
import { useLocalePathname } from "~/core/locale/navigation";
import { isWithin } from "~/core/locale/routing";
import { cn } from "~/ui/cn";

interface SidebarLinkProps {
  to: Address;
  label: string;
  icon: LucideIcon;
  collapsed: boolean;
  /**
   * Asks for a lower, quieter row with a smaller icon.
   */
  dimmed?: boolean;
  /** The way to the console is marked in another colour than the user's own pages. */
  staff?: boolean;
  /**
   * Runs before the router navigates; the link still leads on unless the handler prevents the
   * default.
   */
  onClick?: () => void;
}

export function SidebarLink({ to, label, icon: Icon, collapsed, dimmed, staff, onClick }: SidebarLinkProps) {
  const isActive = isWithin(useLocalePathname(), to);
  return (
    <Link
      to={to}
      onClick={onClick}
      title={collapsed ? label : undefined}
      aria-current={isActive ? "page" : undefined}
      className={cn(
        "relative flex h-8 items-center max-lg:h-10 gap-2.5 rounded-md px-2.5 text-xs font-medium text-sidebar-foreground transition-colors hover:bg-sidebar-accent",
        dimmed && "h-7 max-lg:h-10 font-normal text-sidebar-muted hover:text-sidebar-foreground",
        collapsed && "h-9 justify-center px-0",
        isActive &&
          "bg-sidebar-primary/15 font-medium text-sidebar-primary hover:bg-sidebar-primary/15 hover:text-sidebar-primary",
        isActive && staff && "bg-brand-red/10 text-brand-red hover:text-brand-red",
      )}
    >
      {isActive && !collapsed && (
        <span
          aria-hidden
          className={cn(
            "absolute inset-y-1.5 left-0 w-0.5 rounded-full",
            staff ? "bg-brand-red" : "bg-sidebar-primary",
          )}
        />
      )}
      <span aria-hidden className="flex min-w-4 shrink-0 justify-center">
        <Icon className={cn("size-4", dimmed && "size-3.5", collapsed && "size-5")} />
      </span>
      <span className={collapsed ? "sr-only" : "truncate"}>{label}</span>
    </Link>
  );
}
