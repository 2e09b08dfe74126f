import type { UserRole } from "~/core/session/roles";
import { cn } from "~/ui/cn";
import { roleLook } from "./user-roles";

/** A role behind the dot of its colour. */
export const RoleName = ({ role }: { role: UserRole }) => (
  <span className="inline-flex items-center gap-2">
    <span aria-hidden className={cn("size-2 shrink-0 rounded-full", roleLook(role).dot)} />
    {roleLook(role).label}
  </span>
);
