/*
 * Lists support requests under three tabs, filters them by a search text and reports which one
 * staff pick. The parent owns the queue name, its query and the selected request, so a click on a
 * tab or row only calls back and the change returns through the props. The search text is the one
 * state held here, and it stays when the tab changes. Rows pass from the query through the filter
 * to QueryView and LongList, which draw each as a QueueRow.
 */
import type { UseQueryResult } from "@tanstack/react-query";
import { Inbox, User } from "lucide-react";
import { useState } from "react";
import { cn } from "~/ui/cn";
import { EmptyState } from "~/ui/empty-state";
import { timeAgo } from "~/ui/format/dates";
import { LongList } from "~/ui/long-list";
import { mentions } from "~/ui/mentions";
import { QueryView } from "~/ui/query-view";
import { SearchField } from "~/ui/search-field";
import { Skeleton } from "~/ui/skeleton";
import { StatusBadge, type StatusLooks } from "~/ui/status-badge";
import { Tabs, TabsContent, TabsList, TabsTrigger } from "~/ui/tabs";
import { type QueueName, type SupportRequest, userEmail, userName } from "./support-requests";

/**
 * The Resolved list also holds requests stored as "closed", which have no entry here. Their badge
 * depends on the `otherwise` variant that QueueRow passes.
 */
const looks: StatusLooks = {
  pending: ["pending", "medium"],
  claimed: ["claimed", "forex"],
  resolved: ["resolved", "success"],
};

interface SupportQueueProps {
  query: UseQueryResult<SupportRequest[]>;
  name: QueueName;
  onName: (name: QueueName) => void;
  /**
   * Compared with the rows by id, so the mark survives a refetch that brings new objects.
   */
  selected: SupportRequest | undefined;
  onSelect: (request: SupportRequest) => void;
  className?: string;
}

/**
 * The three tabs share one panel, whose value is the current name, so only one queue is drawn at a
 * time. LongList gets queue and search joined as its choice, such as "pending ana", which changes
 * with either.
 */
export function SupportQueue({ query, name, onName, selected, onSelect, className }: SupportQueueProps) {
  const [search, setSearch] = useState("");
  // Stays undefined until data has come, so that loading isn't mistaken for an empty queue. The
  // stored fields are searched, not the "Guest User" or "No email" that a row shows in place of an
  // empty one.
  const found = query.data?.filter(({ user_name, user_email }) => !search || mentions(search, user_name, user_email));
  return (
    <Tabs
      value={name}
      onValueChange={(next) => onName(next as QueueName)}
      className={cn("flex min-h-0 flex-col gap-3 bg-card p-3", className)}
    >
      <SearchField name="Search users" placeholder="Search users..." value={search} onChange={setSearch} />
      <TabsList aria-label="Support requests" className="w-full *:flex-1">
        <TabsTrigger value="pending">Pending</TabsTrigger>
        <TabsTrigger value="active">Active</TabsTrigger>
        <TabsTrigger value="resolved">Resolved</TabsTrigger>
      </TabsList>
      <TabsContent value={name} className="-mx-3 mt-0 -mb-3 min-h-0 flex-1 overflow-y-auto px-3 pb-3">
        <QueryView
          query={{ ...query, data: found }}
          loading={
            <div role="status" aria-label="Loading chats" className="flex flex-col gap-2">
              <Skeleton className="h-19" />
              <Skeleton className="h-19" />
              <Skeleton className="h-19" />
            </div>
          }
          empty={<EmptyState icon={Inbox} title={`No ${name} chats`} />}
        >
          {(requests) => (
            <LongList rows={requests} choice={`${name} ${search}`} rowHeight={84} className="flex flex-col gap-2">
              {(request) => <QueueRow request={request} isSelected={request.id === selected?.id} onSelect={onSelect} />}
            </LongList>
          )}
        </QueryView>
      </TabsContent>
    </Tabs>
  );
}

interface QueueRowProps {
  request: SupportRequest;
  isSelected: boolean;
  onSelect: (request: SupportRequest) => void;
}

/**
 * The highlight hangs on aria-current, which the aria-[current=true] classes read. Without the
 * attribute, the selected row would lose its colours as well.
 */
const QueueRow = ({ request, isSelected, onSelect }: QueueRowProps) => (
  <button
    type="button"
    aria-current={isSelected}
    onClick={() => onSelect(request)}
    className="flex w-full gap-2.5 rounded-md border p-2.5 text-left text-xs outline-hidden transition-colors hover:bg-secondary/60 focus-visible:ring-2 focus-visible:ring-primary/50 aria-[current=true]:border-primary/50 aria-[current=true]:bg-primary/8"
  >
    <span className="flex size-8 shrink-0 items-center justify-center rounded-full bg-secondary text-muted-foreground">
      <User aria-hidden className="size-4" />
    </span>
    <span className="min-w-0 flex-1">
      <span className="flex items-center justify-between gap-2">
        <span className="truncate font-medium text-foreground">{userName(request)}</span>
        <StatusBadge status={request.status} looks={looks} otherwise="muted" />
      </span>
      <span className="mt-0.5 block truncate text-muted-foreground">{userEmail(request)}</span>
      <span className="mt-0.5 block text-muted-foreground">{timeAgo(request.created_at)}</span>
    </span>
  </button>
);
