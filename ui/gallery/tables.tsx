/*
 * Shows the data table in two uses, one with pages and a selection and one with thousands of rows
 * and a search, along with pagers and a day picker. Both tables draw from the same generated
 * members through the same columns. Each example keeps its own state, so a search doesn't disturb
 * the selection, and each row's dialog has its own as well.
 */
import { BadgeCheck, Clock, UserX } from "lucide-react";
import { useState } from "react";
import { fullDay } from "~/ui/format/dates";
import { BulkBar } from "../bulk-bar";
import { Button } from "../button";
import { Calendar } from "../calendar";
import { ConfirmDialog } from "../confirm-dialog";
import { type Column, DataTable } from "../data-table";
import { DayButton } from "../day-button";
import { EmptyState } from "../empty-state";
import { mentions } from "../mentions";
import { pageOf } from "../page-of";
import { Pager } from "../pager";
import { Portrait } from "../portrait";
import { SearchField } from "../search-field";
import { StatusBadge, type StatusLooks } from "../status-badge";
import { Row, Section } from "./section";

interface Member {
  id: string;
  name: string;
  mail: string;
  /**
   * Finished text, not a date: the column shows it as it is.
   */
  joined: string;
  /**
   * A plain string, so it may hold a status that has no look.
   */
  status: string;
  trades: number;
}

const names = ["Mara Lind", "Jonas Weber", "Aiko Tanaka", "Peter van der Westhuizen-Okonkwo", "Sofia Rossi"];
/**
 * The last one has no entry among the looks, so every fourth row shows the fallback.
 */
const statuses = ["active", "waiting", "banned", "on_hold"];

/**
 * Computed from the index, so the rows are the same at each load. Index 1 gives id member-1, a
 * name ending in 2, Mar 2, "waiting" and 37 trades: ids count from zero, names and mails from one.
 * Trades wrap below 4000, so index 109 gives 4033 - 4000 = 33.
 */
const members: Member[] = Array.from({ length: 5000 }, (_, at) => ({
  id: `member-${at}`,
  name: `${names[at % names.length]} ${at + 1}`,
  mail: `member-${at + 1}@vornacle.test`,
  joined: `Mar ${1 + (at % 28)}, 2026`,
  status: statuses[at % statuses.length] ?? "",
  trades: (at * 37) % 4000,
}));

// Such a list belongs into the file of the page that shows it. A status that it doesn't name is shown as it is stored.
const looks: StatusLooks = {
  active: ["Active", "success", BadgeCheck],
  waiting: ["Waiting", "warning", Clock],
  banned: ["Banned", "destructive", UserX],
};

// Columns that need nothing of the component are made outside of it. If they were made anew each time, all rows would
// be drawn again.
const columns: Column<Member>[] = [
  {
    head: "Member",
    // A flex item won't shrink below its content by default; min-w-0 lifts that for long names and
    // mails.
    cell: ({ name, mail }) => (
      <div className="flex min-w-0 items-center gap-2">
        <Portrait name={name} picture={null} className="size-7" />
        <div className="min-w-0">
          <p className="font-semibold">{name}</p>
          <p className="text-muted-foreground">{mail}</p>
        </div>
      </div>
    ),
  },
  { head: "Status", cell: ({ status }) => <StatusBadge status={status} looks={looks} /> },
  { head: "Joined", cell: ({ joined }) => joined, from: "md" },
  { head: "Trades", cell: ({ trades }) => <span className="figure">{trades}</span>, isEnd: true },
  { head: "Actions", cell: ({ name }) => <MemberActions name={name} />, isEnd: true },
];

/** The buttons of a row are a component of their own, so that each row is busy by itself. */
function MemberActions({ name }: { name: string }) {
  // Held here because confirming must close the dialog too, not just its own buttons.
  const [asks, setAsks] = useState(false);
  return (
    <>
      <Button size="sm" variant="outline">
        Roles
      </Button>
      <ConfirmDialog
        open={asks}
        onOpenChange={setAsks}
        trigger={
          <Button size="sm" variant="destructive">
            Ban
          </Button>
        }
        title={`Ban ${name}?`}
        text="They are signed out everywhere and can't sign in again."
        note={{
          label: "Reason",
          placeholder: "What happened?",
          hint: "The member reads it when signing in.",
          isRequired: true,
        }}
        confirm="Ban"
        busy="Banning..."
        isBusy={false}
        onConfirm={() => setAsks(false)}
      />
    </>
  );
}

export const Tables = () => (
  <>
    <Section title="Table with a selection">
      <Selectable />
    </Section>
    <Section title="Pages and days">
      <PagesAndDays />
    </Section>
    <Section title="Table of 5,000 rows, with a search">
      <Searchable />
    </Section>
  </>
);

/**
 * Also rules out member-2, the row with the unfolded text, so that a row without selection is seen
 * unfolded.
 */
const canSelect = (member: Member) => member.status !== "banned";

function Selectable() {
  const [wanted, onPage] = useState(1);
  // Holds ids, not rows, so a selection outlasts a change of page and the bar counts across pages.
  // A change must bring a new set, since React wouldn't notice one altered in place.
  const [ids, setIds] = useState<ReadonlySet<string>>(new Set(["member-1"]));
  // The first and last row count from one, as the caption shows them, hence the minus one in the
  // slice: 1 to 6 becomes slice(0, 6), which is member-0 to member-5.
  const { page, pages, first, last } = pageOf(wanted, 6, 41);
  return (
    <>
      <DataTable
        name="Some members"
        rows={members.slice(first - 1, last)}
        columns={columns}
        selection={{ ids, onChange: setIds, canSelect }}
        below={({ id, status }) => id === "member-2" && <p>{`Unfolded below a row that is ${status}.`}</p>}
      />
      <BulkBar count={ids.size}>
        <Button size="sm">Approve</Button>
        <Button size="sm" variant="ghost" onClick={() => setIds(new Set())}>
          Clear
        </Button>
      </BulkBar>
      <Pager
        page={page}
        pages={pages}
        caption={`Showing ${first} to ${last} of 41 results`}
        numbers="last"
        onPage={onPage}
      />
    </>
  );
}

/** The other look of a pager, and days to choose. */
function PagesAndDays() {
  const [page, onPage] = useState(1);
  // Undefined until a day is chosen; the button then reads "From date".
  const [day, setDay] = useState<Date>();
  return (
    <>
      <Row>
        <DayButton text={day ? fullDay(day) : "From date"}>
          <Calendar mode="single" selected={day} onSelect={setDay} defaultMonth={day} autoFocus />
        </DayButton>
      </Row>
      <Pager page={page} pages={3} caption={`Page ${page} of 3`} onPage={onPage} />
    </>
  );
}

function Searchable() {
  const [search, setSearch] = useState("");
  // Worked out from the search at each render instead of being stored, so the two can't drift
  // apart. Only the name is searched, not the mail.
  const found = members.filter(({ name }) => mentions(search, name));
  return (
    <>
      <SearchField name="Search members" placeholder="Search members..." value={search} onChange={setSearch} />
      <DataTable
        name="Members"
        rows={found}
        columns={columns}
        empty={<EmptyState title="No members found" text="Try another name." />}
      />
    </>
  );
}
