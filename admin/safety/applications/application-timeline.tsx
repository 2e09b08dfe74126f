/*
 * Shows the status changes of one application as a list of steps. The changes come from
 * applicationHistory, already sorted and with a reviewer's name, so this component only lays them
 * out. The icon and colours of a step follow from its new status, after applicationStatus has
 * narrowed that to one of the four known ones.
 */
import { useQuery } from "@tanstack/react-query";
import { ArrowRight, History } from "lucide-react";
import { Badge } from "~/ui/badge";
import { EmptyState } from "~/ui/empty-state";
import { asWords } from "~/ui/format/capitalized";
import { dateText, timeAgo } from "~/ui/format/dates";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { TimelineStep } from "../timeline-step";
import { applicationHistory } from "./application-reads";
import { applicationLooks, applicationStatus } from "./application-status";

/**
 * Colours for the icon of a step. The keys have to cover what applicationStatus can return, since
 * the lookup below has no fallback.
 */
const looks = {
  pending: "brand-tint",
  approved: "bg-buy/12 text-buy",
  rejected: "bg-sell/12 text-sell",
  more_info: "brand-tint",
};

/**
 * The id is part of the query's key, so each application has a cached history of its own.
 */
export function ApplicationTimeline({ applicationId }: { applicationId: string }) {
  const history = useQuery(applicationHistory(applicationId));
  return (
    <QueryView
      query={history}
      loading={
        <div role="status" aria-label="Loading timeline" className="flex flex-col gap-3">
          <Skeleton className="h-14" />
          <Skeleton className="h-14" />
          <Skeleton className="h-14" />
        </div>
      }
      empty={<EmptyState icon={History} title="No status changes recorded yet." />}
    >
      {(changes) => (
        <ol className="flex flex-col">
          {changes.map(({ id, old_status, new_status, reviewer, created_at, notes }) => {
            // The database may hold a status that isn't known here. Such a step gets the clock and
            // the tint of a pending one, but its text still shows the stored word, because asWords
            // is given new_status and not this value.
            const status = applicationStatus(new_status);
            // Without an old status, the step shows just the new one, with no badge or arrow
            // before it. The exact time, down to the second, is in the title of the relative one.
            return (
              <TimelineStep key={id} icon={applicationLooks[status][2]} look={looks[status]}>
                <p className="flex flex-wrap items-center gap-1.5 text-xs font-medium text-foreground">
                  {old_status && (
                    <>
                      <Badge variant="outline">{asWords(old_status)}</Badge>
                      <ArrowRight role="img" aria-label="to" className="size-3 text-muted-foreground" />
                    </>
                  )}
                  {asWords(new_status)}
                </p>
                <p className="mt-1 text-xs text-muted-foreground">
                  {reviewer} •{" "}
                  <time dateTime={created_at} title={dateText(created_at, "MMM d, yyyy HH:mm:ss")}>
                    {timeAgo(created_at)}
                  </time>
                </p>
                {notes && (
                  <p className="mt-1.5 rounded-md bg-secondary/60 p-2.5 text-xs leading-relaxed wrap-anywhere whitespace-pre-line text-foreground">
                    {notes}
                  </p>
                )}
              </TimelineStep>
            );
          })}
        </ol>
      )}
    </QueryView>
  );
}
