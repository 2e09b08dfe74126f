import type { StaffModuleKey } from "~/admin/shell/staff-modules";
import type { Tables } from "~/core/backend/database.gen";

export type Grant = Pick<Tables<"staff_permissions">, "can_view" | "can_edit" | "can_delete">;
export type Grants = Partial<Record<StaffModuleKey, Grant>>;

export const noGrant: Grant = { can_view: false, can_edit: false, can_delete: false };

/** The single rights that somebody has switched and not saved yet. */
export type Switched = Partial<Record<StaffModuleKey, Partial<Grant>>>;

/** The right to change or delete brings the right to look, which can still be switched off by itself. */
export const withFlag = (made: Switched, module: StaffModuleKey, flag: keyof Grant, isOn: boolean): Switched => ({
  ...made,
  [module]: { ...made[module], ...(isOn && { can_view: true }), [flag]: isOn },
});

/** The stored rights with the switched ones in their place. */
export const withSwitched = (grants: Grants, switched: Switched): Grants => ({
  ...grants,
  ...Object.fromEntries(
    (Object.keys(switched) as StaffModuleKey[]).map((module) => [
      module,
      { ...noGrant, ...grants[module], ...switched[module] },
    ]),
  ),
});

export const countGranted = (grants: Grants): number =>
  Object.values(grants).filter((grant) => Object.values(grant).includes(true)).length;
