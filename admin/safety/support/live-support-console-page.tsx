/*
 * Shows the queue of support requests beside the chosen chat, or only one of the two on narrow
 * screens. The console holds which queue is listed, which request is open and the unsent replies,
 * while the queue and the chat report back through callbacks. Claiming a request moves both the
 * open chat and the list on to its new state.
 */
import { keepPreviousData, useQuery } from "@tanstack/react-query";
import { ArrowLeft, MessageCircle } from "lucide-react";
import { useState } from "react";
import { Link } from "react-router";
import { AccessDenied } from "~/admin/admin-only";
import { AdminPageHeader } from "~/admin/admin-page";
import { withStatus } from "~/admin/with-status";
import { useLiveQueries } from "~/core/backend/use-live-queries";
import { LocaleLink } from "~/core/locale/locale-link";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { EmptyState } from "~/ui/empty-state";
import { grouped } from "~/ui/format/counts";
import { useLostFocus } from "~/ui/use-lost-focus";
import { ModeratorsOnly } from "../moderators-only";
import { Conversation } from "./conversation";
import { SupportQueue } from "./support-queue";
import { type QueueName, type SupportRequest, supportQueue, supportQueues } from "./support-requests";

/**
 * The console with its subscription and queries is a component of its own, so they start only if
 * the guard renders it.
 */
export const LiveSupportConsolePage = () => (
  <ModeratorsOnly
    denied={
      <AccessDenied text="You don't have permission to access this page.">
        <Button asChild variant="outline">
          <LocaleLink to="/dashboard">Go to Dashboard</LocaleLink>
        </Button>
      </AccessDenied>
    }
  >
    <SupportConsole />
  </ModeratorsOnly>
);

/** Where staff take over the talks that users began with the assistant. */
function SupportConsole() {
  const [queueName, showQueue] = useState<QueueName>("pending");
  // Holds the request itself and not just its id, so the chat stays open when the request drops
  // out of the list, for example because a colleague claimed it.
  const [selected, select] = useState<SupportRequest>();
  // Unsent replies by request id: a text begun in one chat is still there after a visit to
  // another. They live in memory and are gone once the console unmounts.
  const [drafts, setDrafts] = useState<Record<string, string>>({});
  // Names neither an event nor a filter, unlike the subscription of the open chat, because
  // claiming and resolving change rows that already exist.
  useLiveQueries([supportQueues], "admin-chat-requests", [{ table: "support_transfer_requests" }], {
    perMount: false,
  });
  // The last list stays until the next one is read.
  const queue = useQuery({ ...supportQueue(queueName), placeholderData: keepPreviousData });
  // Stays undefined until a list has been read, which the badge shows as a dash. An empty list is
  // truthy, so it gives a real 0.
  const waiting = queue.data && withStatus(queue.data, "pending").length;
  // Opening or closing a chat can remove the very button that had the focus. The element with this
  // ref has a `tabIndex` of -1, so a script can focus it although the Tab key skips it.
  const panes = useLostFocus<HTMLDivElement>(selected?.id);
  // The key mounts the chat anew for each request, so no state or pending callback of one chat
  // carries over to the next. The draft setter builds on the latest state, so it leaves the drafts
  // of other chats as they are.
  return (
    <div className="flex h-[calc(100dvh-3rem-var(--top-inset))] flex-col">
      <AdminPageHeader
        title="Live Support Dashboard"
        subtitle="Manage and respond to user support requests in real-time"
        icon={MessageCircle}
        // On a phone there is only room for the open chat.
        className={cn(selected && "max-lg:hidden")}
        back={
          <Button asChild variant="ghost" size="icon">
            <Link to="/admin" aria-label="Back to admin dashboard">
              <ArrowLeft aria-hidden />
            </Link>
          </Button>
        }
        actions={<Badge variant="warning">{waiting === undefined ? "—" : grouped(waiting)} pending</Badge>}
      />
      <div ref={panes} tabIndex={-1} className="flex min-h-0 flex-1 outline-hidden">
        <SupportQueue
          query={queue}
          name={queueName}
          onName={showQueue}
          selected={selected}
          onSelect={select}
          className={cn("w-full lg:w-88 lg:border-r", selected && "max-lg:hidden")}
        />
        {selected ? (
          <Conversation
            key={selected.id}
            request={selected}
            draft={drafts[selected.id] ?? ""}
            onDraft={(text) => setDrafts((all) => ({ ...all, [selected.id]: text }))}
            onClaimed={(request) => {
              // Replaces the pending copy with the claimed one, which brings up the reply field.
              // The id is the same, so the chat isn't mounted anew.
              select(request);
              // The request is no longer pending, so the list changes to the queue of active ones.
              showQueue("active");
            }}
            onClose={() => select(undefined)}
          />
        ) : (
          <EmptyState
            icon={MessageCircle}
            title="Select a chat to start responding"
            text="Choose a support request from the sidebar"
            className="flex-1 border-0 max-lg:hidden"
          />
        )}
      </div>
    </div>
  );
}
