import { type ReactNode, type RefObject, useDeferredValue, useLayoutEffect, useMemo, useRef } from "react";
import { rightNow } from "~/ui/clock";
import { QueryView } from "~/ui/query-view";
import { Spinner } from "~/ui/spinner";
import { type DirectMessage, rowIdOf } from "./chat-message";
import { ChatMessageBubble, type MessageActions } from "./chat-message-bubble";
import { DaySeparator } from "./day-separator";
import { goToNeighbour } from "./go-to-neighbour";
import type { ReactionSummary } from "./reactions";
import { threadRows } from "./thread-layout";
import { useThreadScroll } from "./use-thread-scroll";

/** So many messages are drawn at first, which is more than a screen holds. The older ones follow right after. */
const firstDrawn = 30;

const near = 200;

interface Lines extends Omit<MessageActions, "onJumpToReply"> {
  /** Stored and on their way, oldest first. */
  messages: DirectMessage[];
  myId: string;
  reactions: Record<string, ReactionSummary[]>;
  senderNameOf?: (message: DirectMessage) => string | null;
  otherName?: string;
  hideReceipt?: boolean;
  /** Below the last message. */
  footer?: ReactNode;
  className?: string;
}

interface ChatMessagesProps extends Lines {
  /** The read of the thread. */
  query: { data: unknown; error: unknown; refetch: () => unknown; isFetchedAfterMount: boolean };
  empty: ReactNode;
}

/** The messages of a chat, with the newest in sight. */
export function ChatMessages({ query, empty, ...lines }: ChatMessagesProps) {
  const area = useRef<HTMLDivElement>(null);
  const shown = lines.messages.length > 0 ? lines.messages : query.data;
  return (
    <div
      ref={area}
      role="log"
      aria-label="Message history"
      aria-live="polite"
      // `useThreadScroll` keeps the lines that are being read in their place, so the browser mustn't try it as well.
      className="min-h-0 flex-1 overflow-y-auto overscroll-contain px-3 pb-4 [overflow-anchor:none] sm:px-4"
      onKeyDown={goToNeighbour}
    >
      <QueryView
        query={{ ...query, data: shown }}
        loading={
          <div role="status" aria-label="Loading messages" className="flex h-full items-center justify-center">
            <Spinner />
          </div>
        }
        failed={{ title: "Failed to load messages.", className: "my-4" }}
        empty={<div className="flex h-full items-center justify-center">{empty}</div>}
      >
        {() => <MessageLines area={area} isCurrent={query.isFetchedAfterMount} {...lines} />}
      </QueryView>
    </div>
  );
}

interface MessageLinesProps extends Lines {
  area: RefObject<HTMLElement | null>;
  /** False while the messages are still those of an earlier visit. */
  isCurrent: boolean;
}

function MessageLines({ area, isCurrent, messages, footer, ...props }: MessageLinesProps) {
  const today = rightNow().toDateString();
  const rows = useMemo(() => threadRows(messages, new Date(today)), [messages, today]);
  const isWhole = useDeferredValue(true, false);
  const last = messages.at(-1);
  const wasCurrent = useRef(isCurrent);
  const onJumpToReply = useThreadScroll(area, {
    lastId: last ? rowIdOf(last) : "",
    follows: (before, after) =>
      last?.sender_id === props.myId ||
      after < near ||
      // A picture adds its whole height at once, and so do messages that came since an earlier visit. For these it
      // counts how near the end was before.
      (before < near && (!wasCurrent.current || Boolean(last?.image_url))),
  });
  useLayoutEffect(() => {
    wasCurrent.current = isCurrent;
  }, [isCurrent]);
  const actions = useSameActions({ ...props, onJumpToReply });
  return (
    <div className={props.className}>
      {rows.slice(isWhole ? 0 : -firstDrawn).map(({ message, day, isStartOfGroup, isEndOfGroup }) => (
        <div key={rowIdOf(message)}>
          {day && <DaySeparator day={day} />}
          <ChatMessageBubble
            {...actions}
            message={message}
            myId={props.myId}
            reactions={props.reactions[message.id]}
            isLast={message === last}
            isStartOfGroup={isStartOfGroup}
            isEndOfGroup={isEndOfGroup}
            senderName={props.senderNameOf?.(message)}
            otherName={props.otherName}
            hideReceipt={props.hideReceipt}
          />
        </div>
      ))}
      {footer}
    </div>
  );
}

/** Gives the bubbles functions that never change, so that one new message doesn't draw two hundred. */
function useSameActions(actions: MessageActions): MessageActions {
  const latest = useRef(actions);
  useLayoutEffect(() => {
    latest.current = actions;
  });
  return useMemo(
    () => ({
      onReply: (...of) => latest.current.onReply(...of),
      onJumpToReply: (...of) => latest.current.onJumpToReply(...of),
      onEdit: (...of) => latest.current.onEdit(...of),
      onDelete: (...of) => latest.current.onDelete(...of),
      onReact: (...of) => latest.current.onReact(...of),
      onReport: (...of) => latest.current.onReport(...of),
    }),
    [],
  );
}
