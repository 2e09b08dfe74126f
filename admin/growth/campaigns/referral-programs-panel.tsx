/*
 * Lets an admin look over referral programs: figures, a growth chart and the top referrers stand
 * above a table of the programs, with one dialog to create a program and one to view it. The panel
 * holds the chosen program and time range. The program narrows all sections, the range only the
 * chart. Figures, chart and top referrers each ask for the same results query, so they share one
 * cache entry per program instead of handing data around. The table reads a separate query with
 * the programs themselves.
 */
import { useQuery } from "@tanstack/react-query";
import { DollarSign, Gift, Percent, Plus, UserCheck, Users } from "lucide-react";
import { useState } from "react";
import { ChartCard } from "~/admin/chart-card";
import { figureOf } from "~/admin/figure-tiles";
import { QueryTable } from "~/admin/query-table";
import { shareOf } from "~/admin/share-of";
import { FilterSelect } from "~/core/filter-select";
import { LateAreaChart } from "~/core/late-charts";
import { Button } from "~/ui/button";
import type { Column } from "~/ui/data-table";
import { EmptyState } from "~/ui/empty-state";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { grouped } from "~/ui/format/counts";
import { dateText } from "~/ui/format/dates";
import { shortDollars } from "~/ui/format/money";
import { plainPercent } from "~/ui/format/percent";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { TableCard } from "~/ui/table-card";
import { ActiveBadge, ActiveButton } from "./active-button";
import { type CampaignRange, startOfRange } from "./campaign-events";
import { CreateReferralProgramDialog } from "./create-referral-program-dialog";
import { ReferralProgramDetails } from "./referral-program-details";
import { type ReferralProgram, referralPrograms } from "./referral-programs";
import { programResults, referralGrowth } from "./referral-results";

const ranges: [CampaignRange, string][] = [
  ["7d", "Last 7 Days"],
  ["30d", "Last 30 Days"],
  ["90d", "Last 90 Days"],
  ["1y", "Last Year"],
];

/**
 * Stands for "no filter" in the select, whose values are strings. It must never equal the id of a
 * program.
 */
const allPrograms = "all";

/** What people get for bringing others along, and how many do. */
export function ReferralProgramsPanel() {
  const [isCreating, setCreating] = useState(false);
  // Holds the row as it was when View was pressed. A later refetch of the table doesn't change
  // what the open dialog shows.
  const [opened, open] = useState<ReferralProgram>();
  const [range, chooseRange] = useState<CampaignRange>("30d");
  const [chosen, choose] = useState(allPrograms);
  const programs = useQuery(referralPrograms);
  // From here on, undefined means all programs. The word "all" must not get through to the results
  // query, which would look for a program with that id.
  const program = chosen === allPrograms ? undefined : chosen;
  // Filters rows that are already loaded, so choosing a program needs no new request for the
  // table. It stays undefined until the programs have arrived, which keeps waiting apart from an
  // empty list.
  const shown = programs.data?.filter(({ id }) => !program || id === program);
  return (
    <>
      <div className="flex flex-wrap items-center justify-between gap-3">
        <div className="min-w-0 flex-1 basis-72">
          <h2 className="text-sm font-semibold text-foreground">Referral Programs</h2>
          <p className="mt-0.5 text-xs text-muted-foreground">
            Manage and track your referral campaigns. Programs only count referrals so far: whoever invites others earns
            a tenth of what these pay, whatever a program says.
          </p>
        </div>
        <Button size="sm" variant="outline" onClick={() => setCreating(true)}>
          <Plus aria-hidden />
          Create New Program
        </Button>
      </div>
      <div className="flex flex-wrap items-center gap-2">
        <h3 className="mr-auto text-xs font-semibold text-foreground">Performance Analytics</h3>
        <div className="flex min-w-0 flex-wrap gap-2">
          <FilterSelect name="Time range" value={range} options={ranges} onChange={chooseRange} />
          <FilterSelect
            name="Program filter"
            value={chosen}
            options={[
              [allPrograms, "All Programs"],
              ...(programs.data ?? []).map(({ id, name }): [string, string] => [id, name]),
            ]}
            onChange={choose}
          />
        </div>
      </div>
      <Figures program={program} />
      <div className="grid gap-4 xl:grid-cols-[2fr_1fr]">
        <Growth program={program} range={range} />
        <TopReferrers program={program} />
      </div>
      <QueryTable
        title="Active Programs"
        name="Referral programs"
        awaited="programs..."
        query={{ ...programs, data: shown }}
        columns={columnsWith(open)}
        empty={{ icon: Gift, title: "No referral programs yet. Create your first program!" }}
      />
      <CreateReferralProgramDialog open={isCreating} onOpenChange={setCreating} />
      {opened && <ReferralProgramDetails program={opened} onClose={() => open(undefined)} />}
    </>
  );
}

interface OfProgram {
  /** The program whose invitations are counted; without one, all invitations are. */
  program?: string;
}

/**
 * Counts without regard to the time range, which isn't passed in. The conversion rate gets one
 * decimal once there are invitations and none before that, so a program without any shows a plain
 * 0.
 */
function Figures({ program }: OfProgram) {
  const results = useQuery(programResults(program));
  return (
    <FigureRow>
      <FigureTile label="Total Referrals" icon={Users} value={figureOf(results, ({ total }) => total)} />
      <FigureTile
        label="Conversion Rate"
        icon={Percent}
        value={figureOf(results, ({ conversionRate, total }) => (
          <span className="text-buy">{plainPercent(conversionRate, total > 0 ? 1 : 0)}</span>
        ))}
      />
      <FigureTile
        label="Earned Bonuses"
        icon={DollarSign}
        value={figureOf(results, ({ bonuses }) => shortDollars(bonuses))}
      />
      <FigureTile label="Active Referrers" icon={UserCheck} value={figureOf(results, ({ referrers }) => referrers)} />
    </FigureRow>
  );
}

/**
 * The chart has ten months whatever the range, because the start of the range only leaves out
 * older invitations and doesn't shorten the axis. With a start on the 10th of this month, the nine
 * months before it show 0. The query hook sits in a prop but still runs on each render, so it must
 * not move behind a condition or into the callback.
 */
const Growth = ({ program, range }: OfProgram & { range: CampaignRange }) => (
  <ChartCard title="Referral Growth">
    <QueryView query={useQuery(programResults(program))} loading={<Skeleton className="size-full" />}>
      {({ referrals }) => (
        <LateAreaChart
          name="Referral growth by month"
          points={referralGrowth(referrals, startOfRange(range)).map(({ month, referrals }) => ({
            label: dateText(month, "MMM"),
            referrals,
          }))}
          series={[{ key: "referrals", name: "Referrals", color: "primary" }]}
          write={grouped}
          empty=""
        />
      )}
    </QueryView>
  </ChartCard>
);

/**
 * The names, the order and the limit of five come from the query, so this only draws them.
 * Somebody who has invited others but earned nothing is still in the list, with an amount of 0.
 * The empty text therefore means that there are no invitations at all.
 */
const TopReferrers = ({ program }: OfProgram) => (
  <TableCard title="Top Referrers">
    <QueryView
      query={useQuery(programResults(program))}
      loading={<Skeleton className="m-3 mt-0 h-48" />}
      failed={{ className: "m-3 mt-0" }}
    >
      {({ top }) =>
        top.length > 0 ? (
          <ol aria-label="Top referrers" className="divide-y border-t">
            {top.map(({ id, ...referrer }) => (
              <ReferrerLine key={id} {...referrer} />
            ))}
          </ol>
        ) : (
          <EmptyState icon={Users} title="No referrers yet" className="m-3 mt-0" />
        )
      }
    </QueryView>
  </TableCard>
);

/**
 * The initial is only decoration and hidden from screen readers, which get the full name right
 * after it.
 */
const ReferrerLine = ({ amount, name }: { amount: number; name: string }) => (
  <li className="flex items-center gap-3 px-3 py-2 text-xs">
    <span
      aria-hidden
      className="flex size-8 shrink-0 items-center justify-center rounded-full brand-tint font-semibold"
    >
      {name.charAt(0)}
    </span>
    <div className="min-w-0 flex-1">
      <p className="truncate font-medium text-foreground">{name}</p>
      <p className="text-muted-foreground">Referrer</p>
    </div>
    <span className="figure font-semibold text-buy">{shortDollars(amount)}</span>
  </li>
);

/**
 * A function rather than a constant, because the View button needs the panel's setter to hand over
 * its row.
 */
const columnsWith = (open: (program: ReferralProgram) => void): Column<ReferralProgram>[] => [
  {
    head: "Program Name",
    // A name can be one long word, so it may break at any point rather than widen the table.
    cell: ({ name }) => <span className="font-medium wrap-anywhere text-foreground">{name}</span>,
  },
  { head: "Status", cell: ({ is_active }) => <ActiveBadge isActive={is_active} /> },
  {
    head: "Referrals",
    isEnd: true,
    // This count and the conversions in the next column are taken from the program's own row, not
    // from the invitations that the sections above add up.
    cell: ({ total_referrals }) => <span className="figure">{grouped(total_referrals)}</span>,
  },
  {
    head: "Conversion",
    isEnd: true,
    // For example, 3 conversions of 8 referrals make 37.5 percent. Without referrals the share is
    // 0, not a division by zero.
    cell: ({ total_conversions, total_referrals }) => (
      <span className="figure text-buy">{plainPercent(shareOf(total_conversions, total_referrals), 1)}</span>
    ),
  },
  {
    head: "Actions",
    isEnd: true,
    // The label includes the program's name, since a screen reader would otherwise announce the
    // same "View" in each row.
    cell: (program) => (
      <>
        <Button variant="outline" size="sm" aria-label={`View ${program.name}`} onClick={() => open(program)}>
          View
        </Button>
        <ActiveButton
          table="referral_programs"
          row={program}
          of={program.name}
          done="Referral program updated successfully"
        />
      </>
    ),
  },
];
