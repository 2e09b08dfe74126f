/*
 * Lists the Elite users with their account managers and lets staff assign, edit or remove one in
 * place. The page holds the ids of the rows whose forms are open. The columns read that set to
 * label their buttons, and the table puts a `ManagerForm` below each opened row, which closes
 * again once it is saved. Saving and removing both name the assignments table as changed, which
 * `eliteUsers` says it shows.
 */
import { useQuery } from "@tanstack/react-query";
import { Trash2, UserCheck } from "lucide-react";
import { useCallback, useMemo, useState } from "react";
import { AdminPage } from "~/admin/admin-page";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { eliteSupportEmail } from "~/core/settings";
import { Button } from "~/ui/button";
import { type Column, DataTable, LoadingTable } from "~/ui/data-table";
import { EmptyState } from "~/ui/empty-state";
import { grouped } from "~/ui/format/counts";
import { fullDay } from "~/ui/format/dates";
import { QueryView } from "~/ui/query-view";
import { SubmitButton } from "~/ui/submit-button";
import { TableCard } from "~/ui/table-card";
import { PersonLine } from "../person-line";
import { type EliteUser, eliteUsers, removeManager } from "./elite-users";
import { ManagerForm } from "./manager-form";

/**
 * Shared by the table and its loading state, so that both go by the same name.
 */
const tableName = "Elite users";

export function AccountManagersPage() {
  const users = useQuery(eliteUsers);
  // Several rows can be open at once. The set holds the `id` of each profile, not the `user_id` by
  // which assignments are stored and removed.
  const [opened, setOpened] = useState<ReadonlySet<string>>(new Set());
  // Starts from the latest set instead of the one of this render, so that two changes in quick
  // succession both count. It therefore needs no dependencies and stays the same function.
  const open = useCallback((id: string, isOpen: boolean) => setOpened((ids) => withOpen(ids, id, isOpen)), []);
  // The cells read `opened`, so the columns are built anew whenever it changes. With an old set a
  // button would keep its label, and a second click would ask for the same state again.
  const columns = useMemo(() => columnsOf(opened, open), [opened, open]);
  // Until the users are read the title shows a dash, since a zero would say that there are none.
  return (
    <AdminPage
      title="Account Manager Assignments"
      subtitle="Assign a dedicated support contact to each Elite user. Their dashboard widget updates immediately."
      icon={UserCheck}
    >
      <TableCard
        title={`Elite users (${users.data ? grouped(users.data.length) : "—"})`}
        text={
          <>
            Each Elite user can have one manager. Unassigning falls back to the generic{" "}
            <code className="font-mono text-foreground">{eliteSupportEmail || "/contact"}</code> contact shown by the
            dashboard widget.
          </>
        }
      >
        <QueryView
          query={users}
          loading={<LoadingTable name={tableName} columns={columns} />}
          failed={{ title: "Failed to load Elite users", className: "m-3 mt-0" }}
        >
          {(rows) => (
            <DataTable
              name={tableName}
              rows={rows}
              columns={columns}
              empty={<EmptyState icon={UserCheck} title="No Elite users yet" className="m-3 mt-0" />}
              below={(user) => opened.has(user.id) && <ManagerForm user={user} onSaved={() => open(user.id, false)} />}
            />
          )}
        </QueryView>
      </TableCard>
    </AdminPage>
  );
}

/**
 * Answers a copy, because React compares state by identity and wouldn't render again for a set
 * that was changed in place. From a and b, closing b gives a new set with only a. Opening a row
 * twice or closing one that isn't open does no harm.
 */
function withOpen(ids: ReadonlySet<string>, id: string, isOpen: boolean): ReadonlySet<string> {
  const next = new Set(ids);
  if (isOpen) next.add(id);
  else next.delete(id);
  return next;
}

const columnsOf = (opened: ReadonlySet<string>, onOpen: (id: string, isOpen: boolean) => void): Column<EliteUser>[] => [
  {
    head: "Elite user",
    // Without a full name the line shows a dash, and the email serves for the initial, so that it
    // isn't taken from the dash.
    cell: ({ full_name, email, avatar_url }) => (
      <PersonLine name={full_name ?? "—"} initial={full_name ?? email} picture={avatar_url} note={email} />
    ),
  },
  {
    head: "Current manager",
    cell: ({ manager }) =>
      manager ? (
        <>
          <p className="text-foreground">{manager.manager_name}</p>
          <p className="text-muted-foreground">{manager.manager_email}</p>
        </>
      ) : (
        <span className="text-muted-foreground">Unassigned (using fallback email)</span>
      ),
  },
  { head: "Assigned at", cell: ({ manager }) => (manager ? fullDay(manager.assigned_at) : "—") },
  {
    head: "Actions",
    isEnd: true,
    // A user without a manager has no assignment to delete, so the remove button is left out.
    // Opening goes by `id`, removing by `user_id`.
    cell: (user) => (
      <>
        <Button
          variant="outline"
          aria-expanded={opened.has(user.id)}
          onClick={() => onOpen(user.id, !opened.has(user.id))}
        >
          {opened.has(user.id) ? "Close" : user.manager ? "Edit" : "Assign"}
        </Button>
        {user.manager && <RemoveButton userId={user.user_id} />}
      </>
    ),
  },
];

function RemoveButton({ userId }: { userId: string }) {
  // With the user's id in the key, removals in different rows have different keys.
  const remove = useSingleMutation({
    mutationKey: ["account_manager_assignments", "remove", userId],
    mutationFn: () => removeManager(userId),
    meta: {
      changes: ["account_manager_assignments"],
      done: "Account manager unassigned",
      failed: "Failed",
      reason: "after",
    },
  });
  return (
    <SubmitButton
      type="button"
      variant="ghost"
      size="icon"
      title="Remove the account manager"
      aria-label="Remove the account manager"
      isBusy={remove.isPending}
      onClick={() => remove.mutate()}
      className="text-sell"
    >
      <Trash2 aria-hidden />
    </SubmitButton>
  );
}
