/*
 * Shows the staff figures and the roster, and decides which dialog is open. Each dialog is mounted
 * only while its state is set, so it starts afresh every time. A click in the roster opens the
 * edit dialog, and its deactivate button hands the same member on to the confirmation.
 */
import { useQuery } from "@tanstack/react-query";
import { UserPlus, Users } from "lucide-react";
import { useState } from "react";
import { AdminPage } from "~/admin/admin-page";
import { figureOf } from "~/admin/figure-tiles";
import { HeaderButton } from "~/admin/header-button";
import { staffModuleCatalog } from "~/admin/shell/staff-modules";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { HireStaffDialog } from "./hire-staff-dialog";
import { StaffActivationDialog } from "./staff-activation-dialog";
import { StaffEditDialog } from "./staff-edit-dialog";
import { type StaffMember, staffMembers } from "./staff-members";
import { StaffRoster } from "./staff-roster";

export function StaffManagementPage() {
  // Feeds both figures and the roster, so the counts match the rows.
  const staff = useQuery(staffMembers);
  const [isHiring, setHiring] = useState(false);
  // Holds the member as they were when clicked, not an identifier. A new read of the list doesn't
  // replace the object that the open dialog works with.
  const [edited, edit] = useState<StaffMember | null>(null);
  const [switched, askToSwitch] = useState<StaffMember | null>(null);
  return (
    <AdminPage
      title="Staff Management"
      subtitle="Hire staff and assign module-level admin permissions"
      icon={Users}
      actions={
        <HeaderButton icon={UserPlus} onClick={() => setHiring(true)}>
          Hire staff member
        </HeaderButton>
      }
    >
      <FigureRow className="grid-cols-3">
        <FigureTile label="Active staff" value={figureOf(staff, (members) => countOf(members, true))} />
        <FigureTile label="Inactive" value={figureOf(staff, (members) => countOf(members, false))} />
        <FigureTile label="Modules available" value={staffModuleCatalog.length} />
      </FigureRow>
      <StaffRoster staff={staff} onOpen={edit} />
      {isHiring && <HireStaffDialog onClose={() => setHiring(false)} />}
      {edited && (
        <StaffEditDialog
          staff={edited}
          onClose={() => edit(null)}
          onDeactivate={() => {
            // React batches both updates, so one dialog gives way to the other in a single render.
            // `edited` still holds the member on the next line because clearing the state doesn't
            // change this render's constant.
            edit(null);
            askToSwitch(edited);
          }}
        />
      )}
      {switched && <StaffActivationDialog staff={switched} onClose={() => askToSwitch(null)} />}
    </AdminPage>
  );
}

/**
 * With two active members and one inactive, true gives 2 and false gives 1. Standing below the
 * component is fine, as it is first called during rendering, after the module has loaded.
 */
const countOf = (staff: StaffMember[], isActive: boolean) =>
  staff.filter(({ is_active }) => is_active === isActive).length;
