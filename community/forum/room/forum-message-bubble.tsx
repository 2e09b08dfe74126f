/*
 * Draws one message of a room: a portrait or an empty space of equal width, the bubble with
 * writer, text and time, and a button that saves the message. The parent decides through props
 * whether the message is the reader's own, begins a run of messages or is saved. The only state
 * kept here is whether focus has been inside the article. Together with `isLast` and `isSaved` it
 * decides what the Tab key can reach, so a long room doesn't fill the tab order.
 */
import { Bookmark, Check } from "lucide-react";
import { memo, useState } from "react";
import { MessageText } from "~/community/chat/message-text";
import { MessageWriter } from "~/community/chat/message-writer";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { dateText } from "~/ui/format/dates";
import { Portrait } from "~/ui/portrait";
import { authorColor } from "../author-color";
import type { ForumMessage } from "./forum-room";

interface ForumMessageBubbleProps {
  message: ForumMessage;
  isOwn: boolean;
  /**
   * When this is false, a `w-8` spacer takes the place of the `size-8` portrait, so the bubbles of
   * a run stay aligned. The reader's own messages get neither.
   */
  showAvatar: boolean;
  /**
   * Also sets the gap above the message: `mt-3` where a run begins, `mt-0.5` inside it.
   */
  showName: boolean;
  /** The Tab key reaches only the last message of a room; arrow keys lead from there to the others. */
  isLast: boolean;
  /**
   * A saved message keeps its button visible; an unsaved one shows it only on hover or focus.
   */
  isSaved: boolean;
  onSave: (postId: string) => void;
}

/**
 * `memo` compares props shallowly, so a message is skipped when the list renders again only while
 * its `message` object and `onSave` keep their identity.
 */
export const ForumMessageBubble = memo(function ForumMessageBubble(props: ForumMessageBubbleProps) {
  const { message, isOwn, showAvatar, showName, isSaved } = props;
  const name = message.author_name || "User";
  const color = authorColor(message.user_id);
  // React's `onFocus` bubbles, so focus on anything inside sets this. It is never set back: the
  // button stays reachable by Tab after focus has moved on.
  const [isNear, setNear] = useState(false);
  return (
    <article
      id={`message-${message.id}`}
      data-message={message.id}
      tabIndex={props.isLast ? 0 : -1}
      onFocus={() => setNear(true)}
      className={cn(
        "group/message flex items-end gap-2 rounded-lg ring-primary outline-hidden focus-visible:ring-2",
        isOwn && "flex-row-reverse",
        showName ? "mt-3" : "mt-0.5",
      )}
    >
      {!isOwn &&
        (showAvatar ? (
          <Portrait name={name} picture={message.author_avatar} color={color} letters="#0b0e11" className="size-8" />
        ) : (
          <span className="w-8 shrink-0" />
        ))}
      <div
        className={cn(
          "max-w-[80%] rounded-2xl border px-3 py-1.5 text-sm wrap-anywhere",
          isOwn ? "border-primary/30 bg-primary/15" : "bg-card",
          message.is_deleted && "opacity-50",
        )}
      >
        <MessageWriter name={name} isMine={isOwn} isSeen={showName}>
          {/* Only a dot has the author's colour: a name in a light colour couldn't be read. */}
          <span aria-hidden className="mt-1 size-2 shrink-0 rounded-full" style={{ backgroundColor: color }} />
        </MessageWriter>
        {message.is_deleted ? (
          <span className="text-muted-foreground italic">[Message deleted]</span>
        ) : (
          <MessageText text={message.content} signalId={message.signal_id} />
        )}
        <p className="mt-0.5 flex items-center justify-end gap-1 text-10 text-muted-foreground">
          {message.edited_at && !message.is_deleted && <span>edited</span>}
          <time dateTime={message.created_at} className="tabular-nums">
            {dateText(message.created_at, "h:mm a")}
          </time>
          {isOwn && <Check role="img" aria-label="Sent" className="size-3" />}
        </p>
      </div>
      {!message.is_deleted && (
        <Button
          variant="ghost"
          size="icon-sm"
          aria-label={isSaved ? "Remove from saved messages" : "Save"}
          aria-pressed={isSaved}
          tabIndex={isNear || isSaved ? 0 : -1}
          className={cn(
            // While it is invisible it can't be pressed.
            !isSaved &&
              "pointer-events-none opacity-0 group-focus-within/message:pointer-events-auto group-focus-within/message:opacity-100 group-hover/message:pointer-events-auto group-hover/message:opacity-100",
          )}
          onClick={() => props.onSave(message.id)}
        >
          <Bookmark className={cn(isSaved && "fill-current text-primary")} aria-hidden />
        </Button>
      )}
    </article>
  );
});
