/*
 * Draws a table of switches with a row for each module in the catalogue and a column for each
 * right. It keeps no state of its own: rights come in through `query`, a flip goes out through
 * `onSwitch`, and a switch moves only once the parent passes changed rights back. A role with full
 * access shows all switches on and locked, whatever the rights say. Skeletons fill the cells until
 * rights are there, and an error takes the table's place only while there are no rights to show.
 */
import { useId } from "react";
import { type StaffModuleKey, staffModuleCatalog } from "~/admin/shell/staff-modules";
import { cn } from "~/ui/cn";
import { ErrorPanel } from "~/ui/error-panel";
import { Skeleton } from "~/ui/skeleton";
import { Switch } from "~/ui/switch";
import { Table, TableBody, TableCell, TableHead, TableHeader, TableRow } from "~/ui/table";
import { countGranted, type Grant, type Grants, noGrant } from "./grants";
import { hasFullAccess, type StaffRole } from "./staff-roles";

/**
 * Header and body both walk this list, so its order is the column order and a right added here
 * gets a heading and a switch together. The label also begins each switch's accessible name, as in
 * "Edit" followed by the module's label.
 */
const flags: [flag: keyof Grant, label: string][] = [
  ["can_view", "View"],
  ["can_edit", "Edit"],
  ["can_delete", "Delete"],
];

interface GrantMatrixProps {
  /** The chosen role, which may not be saved yet. */
  role: StaffRole | null;
  /**
   * Just the parts that are read here, so a caller can replace `data` with rights that include
   * unsaved switches.
   */
  query: { data: Grants | undefined; error: unknown; refetch: () => unknown };
  /**
   * Reports one flipped right, not the module's whole grant. What else follows from it, such as
   * edit bringing view, is up to the receiver.
   */
  onSwitch: (module: StaffModuleKey, flag: keyof Grant, isOn: boolean) => void;
}

/** What a member may do in each module. */
export function GrantMatrix({ role, query, onSwitch }: GrantMatrixProps) {
  const heading = useId();
  // Follows the role passed in, so choosing another one locks or frees the switches at once. The
  // grants stay untouched: a module without rights looks switched on under "admin" and off again
  // under "moderator".
  const isBypassed = hasFullAccess(role);
  const { data: grants, error, refetch } = query;
  return (
    <section aria-labelledby={heading} className="flex flex-col gap-2">
      <div className="flex flex-wrap items-baseline justify-between gap-x-4 gap-y-1">
        <h3 id={heading} className="text-xs font-medium text-foreground">
          Module access
        </h3>
        <p className="text-xs text-muted-foreground">
          {isBypassed
            ? "CEO/Admin: full access (this list is bypassed)"
            : grants && `${countGranted(grants)} of ${staffModuleCatalog.length} modules granted`}
        </p>
      </div>
      {error && !grants ? (
        <ErrorPanel error={error} onRetry={refetch} />
      ) : (
        <div
          className={cn("overflow-hidden rounded-md border", isBypassed && "bg-muted/40 [&_p]:text-muted-foreground")}
        >
          <Table aria-labelledby={heading} aria-busy={!grants}>
            <TableHeader>
              <TableRow className="hover:bg-transparent">
                <TableHead>Module</TableHead>
                {flags.map(([flag, label]) => (
                  <TableHead key={flag} className="w-0 px-2 text-center">
                    {label}
                  </TableHead>
                ))}
              </TableRow>
            </TableHeader>
            <TableBody>
              {staffModuleCatalog.map(({ module, label, description }) => (
                <TableRow key={module}>
                  <TableCell>
                    <p className="font-medium text-foreground">{label}</p>
                    <p className="text-muted-foreground">{description}</p>
                  </TableCell>
                  {flags.map(([flag, name]) => (
                    <TableCell key={flag} className="px-2 text-center">
                      {grants ? (
                        <Switch
                          aria-label={`${name} ${label}`}
                          checked={isBypassed || (grants[module] ?? noGrant)[flag]}
                          disabled={isBypassed}
                          onCheckedChange={(isOn) => onSwitch(module, flag, isOn)}
                        />
                      ) : (
                        <Skeleton className="mx-auto h-5 w-9 rounded-full" />
                      )}
                    </TableCell>
                  ))}
                </TableRow>
              ))}
            </TableBody>
          </Table>
        </div>
      )}
    </section>
  );
}
