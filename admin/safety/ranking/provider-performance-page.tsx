/*
 * Shows admins a ranked table of up to thirty providers. The query reads the rows in order of
 * score and gives each a place by its position, the columns turn the raw fields into cells, and
 * the page hands both to the shared table. The row type is derived from the query function, so a
 * field added to the select is known to the columns without a second declaration.
 */
import { queryOptions, useQuery } from "@tanstack/react-query";
import { Trophy } from "lucide-react";
import { AdminPage } from "~/admin/admin-page";
import { QueryTable } from "~/admin/query-table";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";
import { cn } from "~/ui/cn";
import type { Column } from "~/ui/data-table";
import { asWords, capitalized } from "~/ui/format/capitalized";
import { grouped } from "~/ui/format/counts";
import { plainPercent } from "~/ui/format/percent";
import { standingText } from "../provider-standing";

/** The thirty best providers. Those without a score come last. */
const providerPerformance = queryOptions({
  queryKey: ["admin-provider-performance"],
  meta: { shows: ["providers"] },
  queryFn: async () => {
    // A descending order puts nulls first by default, so without `nullsFirst: false` unscored
    // providers would take the top places. The order by id settles equal scores: ties keep their
    // places between two reads, and the limit cuts at the same row.
    const best = await rowsOf(
      getBackendClient()
        .from("providers")
        .select(
          "id, name, provider_tier, win_rate, performance_score, total_signals, signal_accuracy, enforcement_status",
        )
        .order("performance_score", { ascending: false, nullsFirst: false })
        .order("id")
        .limit(30),
    );
    // A place is a position and not a shared rank: two providers with the same score in rows 3 and
    // 4 get the places 4 and 5.
    return best.map((provider, at) => ({ ...provider, place: at + 1 }));
  },
  refetchOnMount: "always",
});

type Ranked = Awaited<ReturnType<NonNullable<typeof providerPerformance.queryFn>>>[number];

/**
 * Only null becomes dashes. A rate of 0 is a real figure and is still written as a percentage.
 */
const percent = (value: number | null) => (value === null ? "--" : plainPercent(value, 1));

/** "under_review" reads "Under review". */
const tierText = (tier: string) => capitalized(asWords(tier));

const columns: Column<Ranked>[] = [
  {
    head: "#",
    // The provider column starts at the md width, so on narrower screens the name stands beside
    // the place instead.
    cell: ({ place, name }) => (
      <>
        <span className="figure text-muted-foreground">{place}</span>
        <span className="ml-2 font-medium text-foreground md:hidden">{name}</span>
      </>
    ),
  },
  {
    head: "Provider",
    from: "md",
    cell: ({ name }) => (
      <span className="flex items-center gap-2.5 font-medium text-foreground">
        <span
          aria-hidden
          className="flex size-7 shrink-0 items-center justify-center rounded-full bg-secondary text-xs font-semibold"
        >
          {name.charAt(0).toUpperCase()}
        </span>
        {name}
      </span>
    ),
  },
  { head: "Tier", cell: ({ provider_tier }) => tierText(provider_tier || "standard") },
  { head: "Win Rate", isEnd: true, cell: ({ win_rate }) => percent(win_rate) },
  {
    head: "Score",
    isEnd: true,
    // 87.6 reads "88" and null reads "--". The order comes from the unrounded score, so rows that
    // show the same number can still differ.
    cell: ({ performance_score }) => (
      <span className="figure font-semibold text-foreground">{performance_score?.toFixed(0) ?? "--"}</span>
    ),
  },
  { head: "Signals", isEnd: true, cell: ({ total_signals }) => grouped(total_signals) },
  { head: "Accuracy", isEnd: true, cell: ({ signal_accuracy }) => percent(signal_accuracy) },
  {
    head: "Status",
    cell: ({ enforcement_status }) => {
      // The colour depends on the words and not on the stored value: null has become "good
      // standing" by then, so it is as green as a stored "good_standing".
      const text = standingText(enforcement_status);
      return <span className={cn(text === "good standing" ? "text-success" : "text-warning")}>{text}</span>;
    },
  },
];

/**
 * After a failed read the title drops its number, because "(0)" would claim that there are no
 * providers.
 */
export function ProviderPerformancePage() {
  const providers = useQuery(providerPerformance);
  return (
    <AdminPage title="Provider Performance" subtitle="Signal provider metrics and performance rankings" icon={Trophy}>
      <QueryTable
        title={providers.isError ? "Provider Rankings" : `Provider Rankings (${providers.data?.length ?? 0})`}
        name="Provider rankings"
        query={providers}
        columns={columns}
        empty={{ icon: Trophy, title: "No provider performance data found" }}
      />
    </AdminPage>
  );
}
