/*
 * Shows one support request: who asks, the messages so far and what staff can do next. The status
 * leads through the steps: a pending request can be claimed, a claimed one can be answered or
 * resolved, and any other can only be read. Selection and draft belong to the parent, which is
 * told about each step through callbacks.
 */
import { useQuery } from "@tanstack/react-query";
import { ArrowLeft, CircleCheck, UserCheck } from "lucide-react";
import { decide } from "~/admin/decide";
import { useLiveQueries } from "~/core/backend/use-live-queries";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { useAuth } from "~/core/session/use-auth";
import { Button } from "~/ui/button";
import { SubmitButton } from "~/ui/submit-button";
import { ReplyField } from "./reply-field";
import { type SupportRequest, supportTalk, userEmail, userName } from "./support-requests";
import { TalkLines } from "./talk-lines";

interface ConversationProps {
  /**
   * The request as it was selected. It doesn't follow what colleagues do meanwhile, which would put other buttons under
   * somebody's finger.
   */
  request: SupportRequest;
  /**
   * Kept by the parent, because this component is mounted anew for another request and would lose
   * its own state.
   */
  draft: string;
  onDraft: (text: string) => void;
  /** This and `onClose` aren't called any more once another request is shown. */
  onClaimed: (request: SupportRequest) => void;
  /**
   * Called by the back button as well as after resolving, since both leave the chat.
   */
  onClose: () => void;
}

export function Conversation({ request, draft, onDraft, onClaimed, onClose }: ConversationProps) {
  const { id, status } = request;
  // One object supplies both the key to refresh and the query to read, so a new message refreshes
  // the very list shown here.
  const talk = supportTalk(id);
  // The filter keeps messages of other chats from causing a read here, and the id in the channel's
  // name keeps the channels of two chats apart.
  useLiveQueries(
    [talk.queryKey],
    `chat-${id}`,
    [{ table: "live_chat_messages", event: "INSERT", filter: `transfer_id=eq.${id}` }],
    { perMount: false },
  );
  return (
    <section aria-label={`Support for ${userName(request)}`} className="flex min-h-0 min-w-0 flex-1 flex-col">
      <header className="flex items-center gap-3 border-b bg-card p-3">
        <Button variant="ghost" size="icon" aria-label="Back to the chats" className="lg:hidden" onClick={onClose}>
          <ArrowLeft aria-hidden />
        </Button>
        <div className="min-w-0 flex-1">
          <h2 className="truncate text-sm font-semibold text-foreground">{userName(request)}</h2>
          <p className="truncate text-xs text-muted-foreground">{userEmail(request)}</p>
        </div>
        {status === "pending" && <ClaimButton request={request} onClaimed={onClaimed} />}
        {status === "claimed" && <ResolveButton id={id} onResolved={onClose} />}
      </header>
      <TalkLines query={useQuery(talk)} userName={userName(request)} />
      {status === "claimed" && <ReplyField requestId={id} draft={draft} onDraft={onDraft} />}
    </section>
  );
}

function ClaimButton({ request, onClaimed }: Pick<ConversationProps, "request" | "onClaimed">) {
  const { user } = useAuth();
  const { isPending, mutate } = useSingleMutation({
    mutationKey: ["support_transfer_requests", request.id],
    // The request has to be pending still: if two colleagues claim it at the same moment, the
    // condition fits for only one of them. The result is the request as it is after the change,
    // and it goes on to `onClaimed`.
    mutationFn: () =>
      decide(
        "support_transfer_requests",
        { id: request.id, status: "pending" },
        { status: "claimed", claimed_by: user?.id },
      ),
    meta: {
      changes: ["support_transfer_requests"],
      done: "Chat claimed successfully",
      failed: "Failed to claim request",
      reason: "below",
    },
  });
  // The callback is given to `mutate` and not to the hook, because React Query skips such a
  // callback once the component is gone. A late answer therefore can't pull staff back from a chat
  // they have opened since.
  return (
    <SubmitButton
      type="button"
      icon={UserCheck}
      isBusy={isPending}
      onClick={() => mutate(undefined, { onSuccess: onClaimed })}
    >
      Claim Chat
    </SubmitButton>
  );
}

function ResolveButton({ id, onResolved }: { id: string; onResolved: () => void }) {
  const { isPending, mutate } = useSingleMutation({
    mutationKey: ["support_transfer_requests", id],
    // Only a claimed request can be resolved. The updated row is dropped, since the chat closes
    // and nobody needs it.
    mutationFn: async () => {
      await decide("support_transfer_requests", { id, status: "claimed" }, { status: "resolved" });
    },
    meta: {
      changes: ["support_transfer_requests"],
      done: "Chat resolved",
      failed: "Failed to resolve chat",
      reason: "below",
    },
  });
  // As with claiming, the callback belongs to this call, so it can't close another chat that was
  // opened in the meantime.
  return (
    <SubmitButton
      type="button"
      variant="outline"
      icon={CircleCheck}
      isBusy={isPending}
      onClick={() => mutate(undefined, { onSuccess: onResolved })}
    >
      Mark Resolved
    </SubmitButton>
  );
}
