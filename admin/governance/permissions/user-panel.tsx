/*
 * Shows one selected user with a role picker, the capabilities that go with the role, the account
 * status and the buttons to cancel or save. The parent owns both the user and the picked role, so
 * picking only calls onRole and previews the result. Nothing is stored until Save Changes runs the
 * mutation, whose stored roles go back through onChange into the user prop. That makes the picked
 * role count as unchanged once it is the first of the stored roles.
 */
import { type ReactNode, useEffect, useId, useRef } from "react";
import { useIsLargeScreen } from "~/core/screen-width";
import type { UserRole } from "~/core/session/roles";
import { BrandMarkPulse } from "~/ui/brand-loader";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { formFieldStyle } from "~/ui/field-style";
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from "~/ui/select";
import { Switch } from "~/ui/switch";
import { PersonLine } from "../person-line";
import { RoleName } from "../role-name";
import type { UserWithRoles } from "../user-roles";
import { roleLook, userRoleCatalog } from "../user-roles";
import { AccountStatus } from "./account-status";
import type { OnUserChange } from "./permission-reads";
import { roleCapabilities } from "./role-capabilities";
import { useRoleChange } from "./use-role-change";

interface UserPanelProps {
  user: UserWithRoles;
  /**
   * The role in the picker, stored or not. Undefined for a user without roles until one is picked;
   * the picker then shows its placeholder.
   */
  role: UserRole | undefined;
  onRole: (role: UserRole) => void;
  /**
   * Called with the changed fields alone, both after a role change and by the account status
   * section.
   */
  onChange: OnUserChange;
  onClose: () => void;
}

export function UserPanel({ user, role, onRole, onChange, onClose }: UserPanelProps) {
  const change = useRoleChange(onChange);
  const panel = useRef<HTMLDivElement>(null);
  const isBesideList = useIsLargeScreen();
  const { user_id: userId } = user;
  // Compares with the first role only, as that is the one the page preselects. With roles
  // ["moderator", "provider"], the panel opens on "moderator" and counts as unchanged; picking
  // "provider" makes this true and enables saving.
  const isChanged = role !== undefined && role !== user.roles[0];
  // The held roles that saving would take away. In the same example, picking "provider" leaves
  // ["moderator"], which the hint below the picker names. A user without roles gets an empty list
  // and no hint.
  const replaced = user.roles.filter((held) => held !== role);
  // Depends on the identifier and not on the user object, so that a stored role or ban, which
  // replaces the object, doesn't scroll the page again.
  useEffect(() => {
    // On a narrow screen the panel stands below the list, so it could open out of sight.
    if (userId && !isBesideList) panel.current?.scrollIntoView({ behavior: "smooth" });
  }, [userId, isBesideList]);
  return (
    <Card ref={panel} className="min-w-0 scroll-mt-32">
      <h2 className="p-3">
        <PersonLine
          name={user.full_name || "Unknown User"}
          initial={user.full_name || "U"}
          picture={user.avatar_url}
          // The beginning of the identifier tells people of the same name apart, without showing their real address.
          note={`${user.user_id.slice(0, 8)}...@hidden.email`}
        />
      </h2>
      <Section title="Assign Role">
        <Select value={role ?? ""} onValueChange={(chosen) => onRole(chosen as UserRole)}>
          <SelectTrigger aria-label="Assign Role" className={formFieldStyle}>
            <SelectValue placeholder="Select a role" />
          </SelectTrigger>
          <SelectContent>
            {userRoleCatalog.map((one) => (
              <SelectItem key={one.role} value={one.role}>
                <RoleName role={one.role} />
              </SelectItem>
            ))}
          </SelectContent>
        </Select>
        {isChanged && replaced.length > 0 && (
          <p className="mt-2 text-xs text-muted-foreground">
            Takes the place of {replaced.map((held) => roleLook(held).label).join(" and ")}.
          </p>
        )}
      </Section>
      <Section title="Permissions">
        <Capabilities roles={role ? [role] : user.roles} />
        <p className="mt-3 text-xs text-muted-foreground">
          Permissions are determined by the assigned role. Moderators also need a grant in Staff Management.
        </p>
      </Section>
      <Section title="Account Status">
        {/* The key clears the typed reason when another user is selected, so that it isn't used to ban them. */}
        <AccountStatus key={userId} user={user} onChange={onChange} />
      </Section>
      <div className="flex justify-end gap-2 border-t p-3 max-sm:*:flex-1">
        <Button variant="outline" onClick={onClose}>
          Cancel
        </Button>
        <Button disabled={!isChanged || change.isPending} onClick={() => role && change.mutate({ user, role })}>
          {change.isPending && <BrandMarkPulse />}
          Save Changes
        </Button>
      </div>
    </Card>
  );
}

const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <section className="border-t p-3">
    <h3 className="mb-2 text-xs font-semibold text-foreground">{title}</h3>
    {children}
  </section>
);

/**
 * Lists what the given roles allow, with switches that are disabled because they only display. A
 * switch is on when at least one of the roles that have the capability is among those given: one
 * open to "admin" and "moderator" is on for ["provider", "moderator"]. The panel passes the picked
 * role alone, as a preview, and falls back to the held roles when none is picked.
 */
function Capabilities({ roles }: { roles: UserRole[] }) {
  // Prefixes the label ids, so that they stay unique in the page when joined with the capability's
  // key.
  const id = useId();
  return (
    <ul className="flex flex-col gap-3">
      {roleCapabilities.map(({ key, label, description, icon: Icon, roles: able }) => (
        <li key={key} className="flex items-center gap-3">
          <Icon aria-hidden className="size-4 shrink-0 text-muted-foreground" />
          <div className="min-w-0 flex-1">
            <p id={id + key} className="text-xs font-medium text-foreground">
              {label}
            </p>
            <p className="text-xs text-muted-foreground">{description}</p>
          </div>
          <Switch disabled aria-labelledby={id + key} checked={able.some((role) => roles.includes(role))} />
        </li>
      ))}
    </ul>
  );
}
