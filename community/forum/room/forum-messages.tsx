/*
 * Shows a room's messages in a scrolling log, with a separator above the first message of each
 * day. The outer component owns the scrolling element and leaves loading, failure and emptiness to
 * `QueryView`. `Lines` is rendered with the messages once they are there, and works out for each
 * one what the bubble can't know by itself: its neighbours, its owner and whether it is saved.
 */
import { isSameDay } from "date-fns/isSameDay";
import { type RefObject, useRef } from "react";
import { DaySeparator } from "~/community/chat/day-separator";
import { goToNeighbour } from "~/community/chat/go-to-neighbour";
import { useThreadScroll } from "~/community/chat/use-thread-scroll";
import { fullDay } from "~/ui/format/dates";
import { QueryView } from "~/ui/query-view";
import { LoadingRows } from "../loading-rows";
import { useSaved } from "../use-saved";
import { ForumMessageBubble } from "./forum-message-bubble";
import type { ForumMessage } from "./forum-room";

interface ForumMessagesProps {
  query: { data: ForumMessage[] | undefined; error: unknown; refetch: () => unknown };
  userId: string;
  title: string;
}

export function ForumMessages({ query, userId, title }: ForumMessagesProps) {
  // The scrolling element is created outside `QueryView` and handed down, because the scroll rule
  // depends on the messages, which only `Lines` has.
  const area = useRef<HTMLDivElement>(null);
  return (
    <div
      ref={area}
      role="log"
      aria-label={`Messages in ${title}`}
      aria-live="polite"
      onKeyDown={goToNeighbour}
      className="min-h-0 flex-1 overflow-y-auto overscroll-contain px-3 pb-4 [overflow-anchor:none] sm:px-4"
    >
      <QueryView
        query={query}
        loading={<LoadingRows label="Loading messages" />}
        failed={{ title: "Couldn't load the messages", className: "my-4" }}
        empty={
          <p className="flex h-full items-center justify-center text-xs text-muted-foreground">
            No messages yet. Start the conversation!
          </p>
        }
      >
        {(messages) => <Lines area={area} messages={messages} userId={userId} />}
      </QueryView>
    </div>
  );
}

interface LinesProps {
  area: RefObject<HTMLElement | null>;
  messages: ForumMessage[];
  userId: string;
}

function Lines({ area, messages, userId }: LinesProps) {
  const { saved, toggleSaved } = useSaved("post");
  // Undefined for an empty list, which is why the id below falls back to an empty string.
  const last = messages.at(-1);
  useThreadScroll(area, {
    lastId: last?.id ?? "",
    // With `before` at 250, somebody else's newest message gives false and the reader's own gives
    // true; below 100 the author doesn't matter.
    follows: (before) => before < 100 || last?.user_id === userId,
  });
  return messages.map((message, at) => {
    const before = messages[at - 1];
    // The first message has no predecessor and so begins a run. Authors A, A, B, A give true,
    // false, true, true. A new day alone doesn't begin one.
    const isFirstOfRun = message.user_id !== before?.user_id;
    // Compares calendar days in the reader's time zone: 23:59 and 00:01 are separated, though only
    // two minutes apart.
    const isNewDay = !before || !isSameDay(before.created_at, message.created_at);
    return (
      <div key={message.id}>
        {isNewDay && <DaySeparator day={fullDay(message.created_at)} />}
        <ForumMessageBubble
          message={message}
          isOwn={message.user_id === userId}
          showAvatar={isFirstOfRun}
          showName={isFirstOfRun}
          isLast={message === last}
          isSaved={saved.includes(message.id)}
          onSave={toggleSaved}
        />
      </div>
    );
  });
}
