import type { StaffModuleKey } from "~/admin/shell/staff-modules";
import type { Tables } from "~/core/backend/database.gen";

export type Grant = Pick<Tables<"staff_permissions">, "can_view" | "can_edit" | "can_delete">;
export type Grants = Partial<Record<StaffModuleKey, Grant>>;

export const noGrant: Grant = { can_view: false, can_edit: false, can_delete: false };

/** Who may change or delete may look, too; that can be taken away again by itself. */
export const withFlag = (grant: Grant, flag: keyof Grant, isOn: boolean): Grant => ({
  ...grant,
  can_view: grant.can_view || isOn,
  [flag]: isOn,
});

/** The modules with anything granted, as they are stored. */
export const grantedModules = (grants: Grants): (Grant & { module: string })[] =>
  Object.entries(grants)
    .map(([module, grant]) => ({ module, ...grant }))
    .filter(({ can_view, can_edit, can_delete }) => can_view || can_edit || can_delete);
