import { ShieldAlert } from "lucide-react";
import type { StaffModuleKey } from "./staff-modules";

/** Shown in place of a page whose module the member wasn't granted. */
export const NoModuleAccess = ({ module }: { module: StaffModuleKey | undefined }) => (
  <div className="flex min-h-[60vh] flex-1 flex-col items-center justify-center px-4 py-16 text-center">
    <ShieldAlert aria-hidden className="size-12 text-muted-foreground" />
    <h1 className="mt-4 text-xl font-semibold text-foreground">No access</h1>
    <p className="mt-2 max-w-md text-sm leading-relaxed text-balance text-muted-foreground">
      You don't have permission to view the <code className="font-mono text-foreground">{module ?? "this"}</code>{" "}
      module. Ask your admin to grant you access in Staff Management.
    </p>
  </div>
);
