/*
 * Lists the campaigns in a table with a search field, a status filter and buttons in each row. The
 * filters and the selection belong to the parent: a field reports a complete new filter through
 * `onFilter`, and the shown rows are worked out again on the next render. The row buttons change
 * nothing themselves but call the actions that were handed in.
 */
import { Flame, Megaphone, Pause, Play, Trash2 } from "lucide-react";
import { QueryTable } from "~/admin/query-table";
import { FilterSelect } from "~/core/filter-select";
import { Button } from "~/ui/button";
import type { Column } from "~/ui/data-table";
import { capitalized } from "~/ui/format/capitalized";
import { grouped } from "~/ui/format/counts";
import { calendarDay, fullDay } from "~/ui/format/dates";
import { mentions } from "~/ui/mentions";
import { SearchField } from "~/ui/search-field";
import type { Selection } from "~/ui/table-selection";
import { CampaignStatus } from "./campaign-status";
import { type Campaign, campaignStatuses, useCampaigns } from "./campaigns";

/**
 * The status and delete actions take lists of ids, so one function can serve a single row as well
 * as several. The row buttons pass a list of one.
 */
export interface CampaignActions {
  open: (campaign: Campaign) => void;
  setStatus: (ids: string[], status: "active" | "paused") => void;
  /**
   * The caller words the question, which lets a row name its own campaign in it.
   */
  remove: (ids: string[], question: string) => void;
}

interface CampaignFilters {
  text: string;
  /**
   * Either a stored status or "all", which lets every status through.
   */
  status: string;
}

interface CampaignsCardProps {
  filters: CampaignFilters;
  onFilter: (filters: CampaignFilters) => void;
  /** Lists only campaigns for this audience. */
  audience?: string;
  selection: Selection<Campaign>;
  actions: CampaignActions;
}

export function CampaignsCard({ filters, onFilter, audience, selection, actions }: CampaignsCardProps) {
  const { text, status } = filters;
  const campaigns = useCampaigns();
  // A campaign must pass all three tests. Before the list is read this is undefined and not empty,
  // which keeps loading apart from a filter that matches nothing.
  const shown = campaigns.data?.filter(
    (campaign) =>
      mentions(text, campaign.name) &&
      (status === "all" || campaign.status === status) &&
      (!audience || campaign.target_audience === audience),
  );
  // The table gets the query with its rows swapped for the filtered ones, so its loading and error
  // state is still that of the real query.
  return (
    <QueryTable
      title="All Campaigns"
      actions={
        <div className="flex w-full flex-wrap items-center gap-2 sm:w-auto">
          <SearchField
            name="Search campaigns"
            placeholder="Search campaigns..."
            value={text}
            onChange={(next) => onFilter({ text: next, status })}
            className="min-w-40 flex-1"
          />
          <FilterSelect
            name="Filter campaigns by status"
            value={status}
            options={statuses}
            onChange={(next) => onFilter({ text, status: next })}
          />
        </div>
      }
      query={{ ...campaigns, data: shown }}
      columns={columnsWith(actions)}
      selection={selection}
      empty={{ icon: Megaphone, title: "No campaigns found. Create your first campaign!" }}
    />
  );
}

/**
 * Pairs of value and label. The order is fixed here, while the labels come from
 * `campaignStatuses`, so the filter and the form name a status alike.
 */
const statuses: [string, string][] = [
  ["all", "All Status"],
  ...["active", "scheduled", "paused", "draft", "ended"].map((status): [string, string] => [
    status,
    campaignStatuses[status as keyof typeof campaignStatuses],
  ]),
];

const dayOrNone = (date: string | null) => (date ? fullDay(calendarDay(date)) : "-");

/**
 * A function and not a constant, because the last column needs the parent's actions.
 */
const columnsWith = (actions: CampaignActions): Column<Campaign>[] => [
  {
    head: "Campaign Name",
    // The flame is hidden from screen readers, as the status column says the same in words.
    cell: ({ name, status }) => (
      <span className="font-medium wrap-anywhere text-foreground">
        {status === "active" && <Flame aria-hidden className="mr-1 inline size-3.5 align-[-0.2em] text-sell" />}
        {name}
      </span>
    ),
  },
  { head: "Type", cell: ({ type }) => capitalized(type) },
  { head: "Status", cell: ({ status }) => <CampaignStatus status={status} /> },
  { head: "Start Date", cell: ({ start_date }) => <span className="whitespace-nowrap">{dayOrNone(start_date)}</span> },
  { head: "End Date", cell: ({ end_date }) => <span className="whitespace-nowrap">{dayOrNone(end_date)}</span> },
  {
    head: "Uses",
    // A limit of null or 0 is left out: 12 uses of 50 read "12 / 50", and without a limit just
    // "12".
    cell: ({ current_uses, max_uses }) => (
      <span className="figure lg:whitespace-nowrap">
        {grouped(current_uses ?? 0)}
        {(max_uses ?? 0) > 0 && ` / ${grouped(max_uses ?? 0)}`}
      </span>
    ),
  },
  { head: "Actions", isEnd: true, cell: (campaign) => <RowActions campaign={campaign} actions={actions} /> },
];

function RowActions({ campaign, actions }: { campaign: Campaign; actions: CampaignActions }) {
  const { id, name, status } = campaign;
  // Every status but "active" offers to activate, so a draft or an ended campaign gets the same
  // button as a paused one. `as const` keeps the next status a literal, which `setStatus`
  // requires.
  const [Icon, action, next] =
    status === "active" ? ([Pause, "Pause", "paused"] as const) : ([Play, "Activate", "active"] as const);
  return (
    <>
      <Button variant="outline" size="sm" aria-label={`View campaign: ${name}`} onClick={() => actions.open(campaign)}>
        View
      </Button>
      <Button
        variant="ghost"
        size="icon"
        title={action}
        aria-label={`${action} ${name}`}
        onClick={() => actions.setStatus([id], next)}
      >
        <Icon aria-hidden />
      </Button>
      <Button
        variant="ghost"
        size="icon"
        title="Delete"
        aria-label={`Delete ${name}`}
        className="text-sell"
        onClick={() => actions.remove([id], `Delete "${name}"? This cannot be undone.`)}
      >
        <Trash2 aria-hidden />
      </Button>
    </>
  );
}
