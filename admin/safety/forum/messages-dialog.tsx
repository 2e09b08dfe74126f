/*
 * Shows the messages of one topic in a dialog and lets staff take down single ones. MessagesDialog
 * reads them by the topic's id, draws them in the reverse of the order read, on a copy that leaves
 * the cached list alone, and gives each to a MessageLine with a mutation of its own. Taking a
 * message down does not write to the message here: it files an entry in moderation_queue and then
 * logs the act. The line looks deleted only when the message arrives with is_deleted set.
 */
import { useQuery } from "@tanstack/react-query";
import { MessagesSquare } from "lucide-react";
import { AdminModule, logAdminAction } from "~/admin/log-admin-action";
import { type ForumMessage, forumMessages } from "~/community/forum/room/forum-room";
import { insertOnce } from "~/core/backend/stored-once";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle } from "~/ui/dialog";
import { EmptyState } from "~/ui/empty-state";
import { timeAgo } from "~/ui/format/dates";
import { PageSpinner } from "~/ui/page-spinner";
import { QueryView } from "~/ui/query-view";
import { SubmitButton } from "~/ui/submit-button";
import { topicName } from "../topic-name";
import type { ForumTopic } from "./forum-topics";

interface MessagesDialogProps {
  /**
   * Its id chooses the messages, and topicName makes the dialog's title from it.
   */
  topic: ForumTopic;
  /**
   * The dialog is always open while it is drawn, so the owner must stop rendering it here for it
   * to close.
   */
  onClose: () => void;
}

/** The newest messages of a conversation, where a single one can be taken down. */
export const MessagesDialog = ({ topic, onClose }: MessagesDialogProps) => (
  <Dialog open onOpenChange={onClose}>
    <DialogContent className="max-w-2xl">
      <DialogHeader>
        <DialogTitle className="wrap-anywhere">{topicName(topic)}</DialogTitle>
        <DialogDescription>Whoever wrote a message that you take down is told, and can appeal.</DialogDescription>
      </DialogHeader>
      <QueryView query={useQuery(forumMessages(topic.id))} loading={<PageSpinner label="Loading messages" />}>
        {(messages) =>
          messages.length === 0 ? (
            <EmptyState icon={MessagesSquare} title="No messages" />
          ) : (
            <ul aria-label="Messages" className="max-h-[60vh] divide-y overflow-y-auto">
              {messages.toReversed().map((message) => (
                <MessageLine key={message.id} message={message} />
              ))}
            </ul>
          )
        }
      </QueryView>
    </DialogContent>
  </Dialog>
);

/**
 * The mutation lives in the line, so pressing one button does not mark the others as busy.
 */
function MessageLine({ message: { id, author_name, created_at, is_deleted, content } }: { message: ForumMessage }) {
  const takeDown = useSingleMutation({
    mutationKey: ["forum_posts", id],
    // The order matters: if insertOnce throws, nothing is logged and the mutation counts as
    // failed.
    mutationFn: async () => {
      // The content type and id together point at the message. The status is "rejected" from the
      // start, so the entry carries a decision already made and does not wait for one.
      await insertOnce("moderation_queue", {
        content_id: id,
        content_type: "forum_post",
        status: "rejected",
        categories: ["manual_flag"],
        reason: "Taken down by staff",
      });
      // The promise is dropped on purpose of the void, so the mutation ends without waiting for
      // the log entry.
      void logAdminAction({
        actionType: "forum_message_removed",
        module: AdminModule.CONTENT,
        description: `Took down a message of ${author_name}`,
        targetType: "forum_post",
        targetId: id,
      });
    },
    meta: { changes: ["moderation_queue"], done: "Message taken down", failed: "Failed to take the message down" },
  });
  // A deleted message keeps its place, author and time, but a fixed text replaces its content and
  // the button is gone, so it cannot be taken down twice from here.
  return (
    <li className="flex items-start gap-3 py-2.5 pr-1 text-xs">
      <div className="min-w-0 flex-1">
        <p className="text-muted-foreground">
          <span className="font-semibold text-foreground">{author_name}</span> · {timeAgo(created_at)}
        </p>
        <p className={is_deleted ? "mt-0.5 text-muted-foreground italic" : "mt-0.5 wrap-anywhere whitespace-pre-wrap"}>
          {is_deleted ? "[Message deleted]" : content}
        </p>
      </div>
      {!is_deleted && (
        <SubmitButton
          type="button"
          variant="outline"
          size="sm"
          className="text-sell"
          isBusy={takeDown.isPending}
          onClick={() => takeDown.mutate()}
        >
          Take Down
        </SubmitButton>
      )}
    </li>
  );
}
