/*
 * Builds the sidebar from a header, an account block and the navigation that fits the user's role.
 * `SidebarContent` draws the header at once and puts an outline below it until the deferred render
 * brings in `MenuContent`. `Unsettled` then keeps the outline in place for a limited time while
 * the role loads. `collapsed` and `onLeave` travel down to the links, so one tree serves a narrow
 * and a wide layout, and the parent learns when the user goes elsewhere.
 */
import { ShieldCheck } from "lucide-react";
import { type ReactNode, useDeferredValue } from "react";
import { useIsAdmin } from "~/admin/use-is-admin";
import { useAuth } from "~/core/session/use-auth";
import { useRole } from "~/core/session/use-role";
import { useSafeTranslations } from "~/core/translation";
import { cn } from "~/ui/cn";
import { AccountBlock } from "./account-block";
import { DashboardLink } from "./dashboard-link";
import { MenuOutline } from "./menu-outline";
import { menuOf } from "./menus";
import { PublishButton } from "./publish-button";
import { SidebarLink } from "./sidebar-link";
import { Unsettled } from "./unsettled";

interface SidebarContentProps {
  collapsed?: boolean;
  /** The button that folds or closes the sidebar. */
  control: ReactNode;
  /** Runs when the sidebar leads to another page. */
  onLeave?: () => void;
  /**
   * Reached through the publish button, which only providers get.
   */
  onPublish: () => void;
}

/** What the sidebar holds, beside the page as well as in the drawer. */
export function SidebarContent({ collapsed = false, control, onLeave, onPublish }: SidebarContentProps) {
  const { user } = useAuth();
  // Passed on inverted as `isSettled`: until the role is known, `menuOf` could give a list that
  // changes a moment later.
  const { loading } = useRole();
  // The menu is drawn after the page: it has as many parts as a page, and people look for it later.
  const isDrawn = useDeferredValue(user !== null, false);

  // `isDrawn` is false in the first render even for a signed-in user, because of the second
  // argument of `useDeferredValue`; React then renders again with the current value. The same
  // `MenuOutline` stands in both phases, so the column looks alike across the switch.
  return (
    <>
      <div
        className={cn(
          "flex h-12 shrink-0 items-center justify-between px-3",
          collapsed && "h-auto flex-col gap-2 px-0 py-2.5",
        )}
      >
        <DashboardLink mark={28} markOnly={collapsed} onClick={onLeave} />
        {control}
      </div>
      <div className="relative flex min-h-0 flex-1 flex-col">
        {isDrawn ? (
          <Unsettled isSettled={!loading} outline={<MenuOutline />}>
            <MenuContent collapsed={collapsed} onLeave={onLeave} onPublish={onPublish} />
          </Unsettled>
        ) : (
          <MenuOutline />
        )}
      </div>
    </>
  );
}

/**
 * Draws what stands below the header, so it takes no `control`. Section labels and item paths are
 * React keys, and must be distinct within their lists.
 */
function MenuContent({ collapsed = false, onLeave, onPublish }: Omit<SidebarContentProps, "control">) {
  const t = useSafeTranslations("sidebar");
  const { role, isProvider } = useRole();
  // The admin link isn't taken from `menuOf`; it depends on this answer alone, and brings its own
  // divider below the role's sections.
  const { isAdmin } = useIsAdmin();
  return (
    <>
      <div className="flex flex-col gap-2 px-2 pb-2">
        <AccountBlock collapsed={collapsed} onLeave={onLeave} />
        {isProvider && <PublishButton label={t("newSignal")} collapsed={collapsed} onClick={onPublish} />}
      </div>
      <nav aria-label="Main" className="min-h-0 flex-1 overflow-y-auto overscroll-contain px-2 pb-3">
        {menuOf(role, t).map((section, position) => (
          <div key={section.label} className={cn(position > 0 && "mt-2 border-t border-sidebar-border pt-2")}>
            {!collapsed && (
              <h2 className="px-2.5 pt-1 pb-1.5 text-10 font-medium tracking-wide text-sidebar-muted uppercase">
                {section.label}
              </h2>
            )}
            <ul className="flex flex-col gap-px">
              {section.items.map((item) => (
                <li key={item.path}>
                  <SidebarLink
                    to={item.path}
                    label={item.label}
                    icon={item.icon}
                    dimmed={section.dimmed}
                    collapsed={collapsed}
                    onClick={onLeave}
                  />
                </li>
              ))}
            </ul>
          </div>
        ))}
        {isAdmin && (
          <div className="mt-2 border-t border-sidebar-border pt-2">
            <SidebarLink
              to="/admin"
              label={t("adminPanel")}
              icon={ShieldCheck}
              collapsed={collapsed}
              staff
              onClick={onLeave}
            />
          </div>
        )}
      </nav>
    </>
  );
}
