/*
 * Lets admins and moderators filter flagged content, look at an item and decide about it, with
 * statistics on a second tab. The two filters feed `moderationQueue`, whose rows become cards. A
 * card's button puts the item, and a verdict if one was pressed, into `opened`, which mounts the
 * review dialog; closing it empties `opened` again. The page writes nothing itself: the dialog
 * sends the decision.
 */
import { useQuery } from "@tanstack/react-query";
import { Lock, ShieldAlert, ShieldCheck } from "lucide-react";
import { useState } from "react";
import { AdminPage } from "~/admin/admin-page";
import { CardList } from "~/admin/card-list";
import { CountBadge } from "~/admin/count-badge";
import type { Verdict } from "~/admin/decision-buttons";
import { RefreshButton } from "~/admin/refresh-button";
import { FilterSelect } from "~/core/filter-select";
import { EmptyState } from "~/ui/empty-state";
import { PageSpinner } from "~/ui/page-spinner";
import { QueryView } from "~/ui/query-view";
import { Tabs, TabsContent, TabsList, TabsTrigger } from "~/ui/tabs";
import { ModeratorsOnly } from "../moderators-only";
import { reviewStatusOptions } from "../review-status-options";
import { isUrgent, isWaiting, type ListedItem, moderationQueue } from "./moderation-queue";
import { ModerationStatsPanel } from "./moderation-stats-panel";
import { QueueItemCard } from "./queue-item-card";
import { ReviewDialog } from "./review-dialog";

/**
 * The queue is a child of the gate, so its hooks run and its rows are requested only once
 * `ModeratorsOnly` renders its children.
 */
export const ModerationQueuePage = () => (
  <ModeratorsOnly
    denied={
      <EmptyState icon={Lock} title="Access Denied" text="You need admin or moderator privileges." className="m-6" />
    }
  >
    <ModerationQueue />
  </ModeratorsOnly>
);

/**
 * Pairs of stored value and label. The value "all" has to stay as it is, because `moderationQueue`
 * compares with it to leave out the severity condition.
 */
const severities: [string, string][] = [
  ["all", "All Severity"],
  ["critical", "Critical"],
  ["high", "High"],
  ["medium", "Medium"],
  ["low", "Low"],
];

/** Content that was flagged before or after it was published. */
function ModerationQueue() {
  const [tab, setTab] = useState("queue");
  // Both filters share one object, so a change has to spread the old choice, or the other filter
  // would be lost.
  const [choice, choose] = useState({ status: "pending", severity: "all" });
  // Undefined means no dialog. An item without a decision opens it for a look. The item is the row
  // as it was when the button was pressed and does not follow later reads of the queue.
  const [opened, open] = useState<{ item: ListedItem; decision?: Verdict }>();
  const queue = useQuery(moderationQueue(choice));
  // Counts only the listed rows, so the filters change it: with the status "approved" chosen it is
  // 0, as it is while nothing has loaded.
  const waiting = queue.data?.filter(isWaiting).length ?? 0;
  const urgent = queue.data?.filter(isUrgent).length ?? 0;
  return (
    <AdminPage
      title="AI Moderation Queue"
      subtitle="Review flagged content before it reaches users"
      icon={ShieldAlert}
      actions={
        tab === "queue" && (
          <>
            <CountBadge count={waiting} of="pending" variant="medium" />
            <CountBadge count={urgent} of="high priority" variant="destructive" />
            <RefreshButton reads={[queue]} />
          </>
        )
      }
    >
      <Tabs value={tab} onValueChange={setTab}>
        <TabsList>
          <TabsTrigger value="queue">Review Queue</TabsTrigger>
          <TabsTrigger value="statistics">Statistics</TabsTrigger>
        </TabsList>
        <TabsContent value="queue" className="mt-4 flex flex-col gap-4">
          <div className="flex flex-wrap gap-2">
            <FilterSelect
              name="Filter by status"
              value={choice.status}
              options={reviewStatusOptions}
              onChange={(status) => choose({ ...choice, status })}
            />
            <FilterSelect
              name="Filter by severity"
              value={choice.severity}
              options={severities}
              onChange={(severity) => choose({ ...choice, severity })}
            />
          </div>
          <QueryView query={queue} loading={<PageSpinner />}>
            {(items) => (
              <CardList
                name="Flagged content"
                rows={items}
                empty={<EmptyState icon={ShieldCheck} title="All Clear!" text="No content needs review right now." />}
              >
                {(item) => <QueueItemCard item={item} onOpen={(item, decision) => open({ item, decision })} />}
              </CardList>
            )}
          </QueryView>
        </TabsContent>
        <TabsContent value="statistics" className="mt-4 flex flex-col gap-4">
          <ModerationStatsPanel />
        </TabsContent>
      </Tabs>
      {opened && <ReviewDialog {...opened} onClose={() => open(undefined)} />}
    </AdminPage>
  );
}
