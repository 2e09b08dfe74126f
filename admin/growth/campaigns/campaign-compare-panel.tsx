/*
 * Lets an admin pick campaigns and compares their results. Campaigns and the events of 90 days are
 * loaded whole and turned into results for all campaigns; the selection then only picks from
 * these, so choosing another campaign needs no request. A campaign's position in the selection
 * decides its place, which carries its colour, and the number of places limits how many can be
 * chosen.
 */
import { useQuery } from "@tanstack/react-query";
import { GitCompare, Plus, X } from "lucide-react";
import { useMemo, useState } from "react";
import { Button } from "~/ui/button";
import { chartColor } from "~/ui/charts/chart-color";
import { EmptyState } from "~/ui/empty-state";
import { QueryView } from "~/ui/query-view";
import { Select, SelectContent, SelectItem, SelectTrigger } from "~/ui/select";
import { Skeleton } from "~/ui/skeleton";
import { TableCard } from "~/ui/table-card";
import { CampaignComparison, places } from "./campaign-comparison";
import { campaignEvents } from "./campaign-events";
import { campaignResults } from "./campaign-figures";
import { useCampaigns } from "./campaigns";

const prompt = "Select at least 2 campaigns to compare their performance metrics.";

/** Up to four campaigns side by side, with what happened in the last 90 days. */
export function CampaignComparePanel() {
  // Holds ids in the order of choice. Removing one moves up those behind it: without the first of
  // three, the second takes over the first place and its colour.
  const [selected, select] = useState<string[]>([]);
  const campaigns = useCampaigns();
  const events = useQuery(campaignEvents("campaign", "90d"));
  // Needs both queries, and is undefined until both have data. Empty lists count as data. The memo
  // keeps a change of the selection from computing everything again.
  const results = useMemo(
    () => campaigns.data && events.data && campaignResults(campaigns.data, events.data),
    [campaigns.data, events.data],
  );
  // Before the campaigns are loaded this is empty, and every() is true for an empty list, so the
  // menu stays disabled until there is something to add.
  const all = campaigns.data ?? [];
  // A chosen campaign can vanish from a later read. Its id stays selected and takes up a place
  // until the user removes it, so it needs a name here.
  const nameOf = (id: string) => all.find((campaign) => campaign.id === id)?.name ?? "Deleted campaign";
  return (
    <>
      <TableCard
        title="Select Campaigns to Compare"
        text="Select up to 4 campaigns to compare their performance metrics."
      >
        <div className="flex flex-wrap items-center gap-2 px-3 pb-3">
          {selected.map((id, at) => (
            <span
              key={id}
              className="inline-flex max-w-full items-center gap-1 rounded-sm border border-l-3 bg-secondary py-0.5 pr-0.5 pl-2 text-xs text-foreground"
              style={{ borderLeftColor: chartColor(places[at]?.color ?? "muted") }}
            >
              <span className="truncate">{nameOf(id)}</span>
              <Button
                variant="ghost"
                size="icon-sm"
                aria-label={`Remove ${nameOf(id)}`}
                onClick={() => select(selected.filter((other) => other !== id))}
              >
                <X aria-hidden />
              </Button>
            </span>
          ))}
          {selected.length < places.length && (
            <Select value="" onValueChange={(id) => select([...selected, id])}>
              <SelectTrigger
                aria-label="Add campaign to compare"
                disabled={all.every(({ id }) => selected.includes(id))}
                className="w-auto"
              >
                <span className="text-foreground">
                  <Plus aria-hidden className="mr-1.5 inline size-3.5 align-[-0.2em]" />
                  Add Campaign
                </span>
              </SelectTrigger>
              <SelectContent>
                {all
                  .filter(({ id }) => !selected.includes(id))
                  .map(({ id, name }) => (
                    <SelectItem key={id} value={id}>
                      {name}
                    </SelectItem>
                  ))}
              </SelectContent>
            </Select>
          )}
        </div>
      </TableCard>
      <QueryView
        query={{
          data: results,
          error: campaigns.error ?? events.error,
          // Either query may be the one that failed, so a retry asks for both.
          refetch: () => [campaigns.refetch(), events.refetch()],
        }}
        loading={<Skeleton className="h-40" />}
      >
        {(known) => {
          // Ids without a result are skipped, but the place still comes from the position in the
          // selection. If the second of three is gone, the third keeps the third colour, the same
          // as on its label above. Two selected campaigns of which one is gone leave a single
          // result, and the prompt appears again.
          const compared = selected.flatMap((id, at) => {
            const result = known.find((one) => one.id === id);
            const place = places[at];
            return result && place ? [{ ...result, place }] : [];
          });
          return compared.length < 2 ? (
            <EmptyState icon={GitCompare} title={prompt} />
          ) : (
            <CampaignComparison campaigns={compared} />
          );
        }}
      </QueryView>
    </>
  );
}
