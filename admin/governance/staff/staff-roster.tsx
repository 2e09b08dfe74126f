/*
 * Lists the staff in a card, each member as one button that opens them for editing. `QueryView`
 * gets the whole query along with what to show while loading, after a failure and for an empty
 * list, and the list itself is drawn from the members it hands over. The rows keep no state and
 * leave it to the parent to decide what opening means.
 */
import type { UseQueryResult } from "@tanstack/react-query";
import { Crown, Users } from "lucide-react";
import { shortId } from "~/admin/people-of";
import { Badge } from "~/ui/badge";
import { EmptyState } from "~/ui/empty-state";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { TableCard } from "~/ui/table-card";
import { PersonLine } from "../person-line";
import type { StaffMember } from "./staff-members";

interface StaffRosterProps {
  /**
   * The full query result rather than an array, since loading and failure are shown here too.
   */
  staff: UseQueryResult<StaffMember[]>;
  /**
   * Gets the complete member with the profile, so the parent can open a dialog without another
   * read.
   */
  onOpen: (member: StaffMember) => void;
}

export const StaffRoster = ({ staff, onOpen }: StaffRosterProps) => (
  <TableCard title="Staff roster" text="Click a member to edit their role and module permissions.">
    <QueryView
      query={staff}
      loading={
        <div role="status" aria-label="Loading staff" className="divide-y border-t">
          {["one", "two", "three"].map((name) => (
            <div key={name} className="p-3">
              <Skeleton className="h-9 w-60 max-w-full" />
            </div>
          ))}
        </div>
      }
      failed={{ className: "m-3 mt-0" }}
      empty={
        <EmptyState
          icon={Users}
          title="No staff hired yet."
          text={
            <>
              Click <strong>Hire staff member</strong> to add one.
            </>
          }
          className="m-3 mt-0"
        />
      }
    >
      {(members) => (
        <ul className="divide-y border-t">
          {members.map((member) => (
            <li key={member.id}>
              <RosterRow member={member} onOpen={() => onOpen(member)} />
            </li>
          ))}
        </ul>
      )}
    </QueryView>
  </TableCard>
);

/**
 * The whole row is a single button, so nothing inside it may be interactive itself.
 */
function RosterRow({ member, onOpen }: { member: StaffMember; onOpen: () => void }) {
  // `profile` is undefined when no person was found for the `user_id`. Such a member is still
  // listed, with a shortened identifier in place of the address, so they can be opened like the
  // others.
  const { profile, staff_role, is_active, job_title, user_id } = member;
  // An empty full name falls through to the username. When there is no profile this is undefined,
  // and the row reads "Unknown user" while `initial` gets no name.
  const name = profile?.full_name || profile?.username;
  // The note drops missing parts before joining, so a member without a job title shows no stray
  // dot. The role badge prints the stored value with a capital, so "admin" reads "Admin" here and
  // not "Senior Admin" as in the dialogs.
  return (
    <button
      type="button"
      aria-haspopup="dialog"
      onClick={onOpen}
      className="flex w-full flex-wrap items-center justify-between gap-x-4 gap-y-2 p-3 text-left outline-hidden transition-colors hover:bg-secondary/50 focus-visible:ring-2 focus-visible:ring-ring focus-visible:ring-inset"
    >
      <PersonLine
        name={
          <>
            <span className="truncate">{name ?? "Unknown user"}</span>
            {staff_role === "ceo" && <Crown role="img" aria-label="CEO" className="size-3.5 shrink-0 text-primary" />}
          </>
        }
        initial={name}
        picture={profile?.avatar_url}
        note={[profile?.email || shortId(user_id), job_title].filter(Boolean).join(" · ")}
      />
      <span className="flex gap-1.5 max-sm:pl-12">
        <Badge variant="outline" className="capitalize">
          {staff_role}
        </Badge>
        <Badge variant={is_active ? "success" : "muted"}>{is_active ? "active" : "inactive"}</Badge>
      </span>
    </button>
  );
}
