import { memo, type ReactNode, useRef, useState } from "react";
import { cutText } from "~/core/cut-text";
import { cn } from "~/ui/cn";
import { clockTime } from "~/ui/format/dates";
import { attachmentAddress } from "./attachment-address";
import { type DirectMessage, isOnItsWay, rowIdOf, textOf } from "./chat-message";
import { EditMessageForm } from "./edit-message-form";
import { MessageBar } from "./message-bar";
import { MessageText } from "./message-text";
import { MessageWriter } from "./message-writer";
import { ReactionChips } from "./reaction-chips";
import type { ReactionSummary } from "./reactions";
import { ReadReceipt } from "./read-receipt";
import { ReplyPreview } from "./reply-preview";
import type { MessageReportReason } from "./report-reasons";

export interface MessageActions {
  onReply: (message: DirectMessage) => void;
  onJumpToReply: (id: string) => void;
  /** Rejects when the text was not stored; the caller has said why. */
  onEdit: (id: string, content: string) => Promise<unknown>;
  onDelete: (id: string) => void;
  onReact: (id: string, emoji: string) => void;
  onReport: (id: string, reason: MessageReportReason) => void;
}

interface ChatMessageBubbleProps extends MessageActions {
  message: DirectMessage;
  /** The signed-in user. */
  myId: string;
  /** In the order shown. */
  reactions?: ReactionSummary[];
  isStartOfGroup: boolean;
  isEndOfGroup: boolean;
  /** The Tab key reaches only the last message of a thread; arrow keys lead from there to the others. */
  isLast: boolean;
  senderName?: string | null;
  /** The other person's name, in a conversation of two whose header already shows it. */
  otherName?: string;
  hideReceipt?: boolean;
}

/** One message with all that can be done with it. Drawn anew only when something of it has changed. */
export const ChatMessageBubble = memo(function ChatMessageBubble(props: ChatMessageBubbleProps) {
  const { message, myId, reactions = [], isStartOfGroup, isEndOfGroup, senderName } = props;
  const row = useRef<HTMLElement>(null);
  /** The text with which the edit form begins, while it is open. */
  const [edited, setEdited] = useState<string | null>(null);
  /**
   * Whether somebody has pointed at the message or focused it. Its buttons are drawn only then, since most messages of
   * a long thread are just read.
   */
  const [isNear, setNear] = useState(false);
  const come = () => setNear(true);
  const isMine = message.sender_id === myId;
  const isDeleted = message.deleted_at !== null;
  const canAct = !isDeleted && edited === null && !isOnItsWay(message);
  return (
    <article
      ref={row}
      data-message={rowIdOf(message)}
      // Can be focused, so that a tap shows its buttons on a touch screen, where nothing hovers.
      tabIndex={props.isLast ? 0 : -1}
      onFocus={come}
      onPointerEnter={come}
      className={cn(
        "group/message flex items-end gap-1 rounded-lg ring-primary outline-hidden focus-visible:ring-2 data-found:ring-2",
        isMine && "flex-row-reverse",
        isStartOfGroup ? "mt-3" : "mt-0.5",
        reactions.length > 0 && "mb-1.5",
      )}
    >
      <div className={cn("flex max-w-[78%] flex-col sm:max-w-[65%]", isMine ? "items-end" : "items-start")}>
        <div className="relative max-w-full">
          <div
            className={cn(
              "rounded-2xl border px-3 py-1.5 text-sm wrap-anywhere",
              isMine ? "rounded-tr-sm border-primary/30 bg-primary/15" : "rounded-tl-sm bg-card",
              !isEndOfGroup && (isMine ? "rounded-br-sm" : "rounded-bl-sm"),
              isDeleted && "border-border bg-muted text-muted-foreground italic",
            )}
          >
            <MessageWriter
              name={senderName || props.otherName || "Them"}
              isMine={isMine}
              isSeen={Boolean(senderName) && isStartOfGroup && !isDeleted}
            />
            {isDeleted ? (
              "This message was deleted"
            ) : (
              <Content message={message} myId={myId} isMine={isMine} onJump={props.onJumpToReply}>
                {edited !== null && (
                  <EditMessageForm
                    content={textOf(message)}
                    begin={edited}
                    // A text that couldn't be stored comes back into the form.
                    onSave={(content) => props.onEdit(message.id, content).catch(() => setEdited(content))}
                    onClose={() => {
                      setEdited(null);
                      row.current?.focus({ preventScroll: true });
                    }}
                  />
                )}
              </Content>
            )}
            <p className="mt-0.5 flex items-center justify-end gap-1 text-10 text-muted-foreground">
              {message.edited_at && !isDeleted && <span className="italic">edited</span>}
              <time dateTime={message.created_at} className="tabular-nums">
                {clockTime(message.created_at)}
              </time>
              {isMine && !isDeleted && !props.hideReceipt && (
                <ReadReceipt
                  isOnItsWay={isOnItsWay(message)}
                  readAt={message.read_at}
                  deliveredAt={message.delivered_at}
                />
              )}
            </p>
          </div>
          {canAct && isNear && (
            <MessageBar
              isMine={isMine}
              onReact={(emoji) => props.onReact(message.id, emoji)}
              onReply={() => props.onReply(message)}
              onEdit={() => setEdited(textOf(message))}
              onDelete={() => props.onDelete(message.id)}
              onReport={(reason) => props.onReport(message.id, reason)}
            />
          )}
        </div>
        {reactions.length > 0 && (
          <ReactionChips
            reactions={reactions}
            onReact={(emoji) => props.onReact(message.id, emoji)}
            className={isMine ? "justify-end" : undefined}
          />
        )}
      </div>
    </article>
  );
});

interface ContentProps {
  message: DirectMessage;
  myId: string;
  isMine: boolean;
  onJump: (id: string) => void;
  /** The edit form, which takes the place of the text while it is open. */
  children: ReactNode;
}

function Content({ message, myId, isMine, onJump, children }: ContentProps) {
  const { reply_to: quoted } = message;
  const text = textOf(message);
  const picture = attachmentAddress(message.image_url);
  const sound = attachmentAddress(message.audio_url);
  return (
    <>
      {quoted && (
        <ReplyPreview
          variant="bubble"
          authorName={quoted.sender_id === myId ? "You" : "Them"}
          contentSnippet={cutText(quoted.content, 80)}
          isDeleted={quoted.deleted_at !== null}
          isMine={isMine}
          onJump={() => onJump(quoted.id)}
        />
      )}
      {picture && (
        <a href={picture} target="_blank" rel="noopener noreferrer" className="my-1 block">
          {/* Its room is kept, so that the lines don't jump when it comes. */}
          <img src={picture} alt="Attachment" loading="lazy" className="h-56 w-80 max-w-full rounded-lg object-cover" />
        </a>
      )}
      {/* biome-ignore lint/a11y/useMediaCaption: nobody writes down what was said */}
      {sound && <audio controls preload="metadata" src={sound} className="my-1 max-w-full" />}
      {children || (text && <MessageText text={text} signalId={message.signal_id} />)}
    </>
  );
}
