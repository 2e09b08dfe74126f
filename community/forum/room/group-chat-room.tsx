/*
 * Puts a group's conversation together: header, messages, and a footer that either sends messages
 * or says why nobody can write here. `GroupChatRoom` resolves the topic from the address and
 * passes the room that was found to `Room`, which loads the messages, keeps them live and marks
 * the room as read on leaving. The footer queues outgoing messages so that they are stored in the
 * order they were written. The header and the footer both work from the same room object, so a
 * change to its lock or broadcast flag shows in both.
 */
import { useMutation, useQuery } from "@tanstack/react-query";
import { Bookmark, Lock, Megaphone, MessagesSquare } from "lucide-react";
import { type ReactNode, useEffect, useEffectEvent, useState } from "react";
import { BackToList } from "~/community/chat/back-to-list";
import type { ChatDraft } from "~/community/chat/chat-message";
import { ChatPage } from "~/community/chat/chat-page";
import { BroadcastMark, LockMark } from "~/community/group-marks";
import { useLiveQueries } from "~/core/backend/use-live-queries";
import { useRealParam } from "~/core/locale/use-real-param";
import { useAuth } from "~/core/session/use-auth";
import { useOwnProvider } from "~/provider/use-own-provider";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { counted } from "~/ui/format/counts";
import { initialColor } from "~/ui/initials";
import { Portrait } from "~/ui/portrait";
import { LoadingRows } from "../loading-rows";
import { useMarkGroupRead } from "../use-group-unread-counts";
import { useSaved } from "../use-saved";
import { ForumComposer } from "./forum-composer";
import { ForumMessages } from "./forum-messages";
import { type ForumRoom, forumMessages, forumRoom } from "./forum-room";
import { sendForumMessage } from "./send-forum-message";

/** The conversation of a forum group. */
export function GroupChatRoom() {
  const { user } = useAuth();
  const topicId = useRealParam("topicId");
  // Until there is a user, the id passed on is undefined and the query doesn't run. The hook has
  // to stay above the early return, since hooks must run in the same order on every render.
  const room = useQuery(forumRoom(user ? topicId : undefined));
  if (!user || !topicId) return null;
  return (
    <ChatPage
      query={room}
      waiting={<LoadingRows label="Loading conversation" />}
      missing={{
        icon: MessagesSquare,
        title: "Conversation not found",
        text: "It may have been deleted, or is open to subscribers only.",
      }}
      failed={{ title: "Couldn't load this conversation", description: "Check your connection and try again." }}
      back={{ href: "/forum", label: "Back to chats" }}
    >
      {(found) => <Room key={found.id} room={found} userId={user.id} />}
    </ChatPage>
  );
}

/**
 * Mounted with the room's id as its key. Going to another room therefore creates a new instance:
 * the old one's cleanup marks its own room as read, and the new footer starts with an empty set of
 * waiting messages.
 */
function Room({ room, userId }: { room: ForumRoom; userId: string }) {
  const query = forumMessages(room.id);
  const messages = useQuery(query);
  // Limits the live events to rows of this topic. Updates matter as much as inserts, because edits
  // and the `is_deleted` flag are changes to an existing row.
  const posts = { table: "forum_posts", filter: `topic_id=eq.${room.id}` } as const;
  useLiveQueries(
    [query.queryKey],
    `topic-${room.id}`,
    [
      { ...posts, event: "INSERT" },
      { ...posts, event: "UPDATE" },
    ],
    { perMount: false },
  );
  useReadOnLeaving(room.id);
  // Saves the whole conversation. This list is separate from the one for single messages, which
  // uses the kind "post".
  const { saved, toggleSaved } = useSaved("topic");
  const isSaved = saved.includes(room.id);
  return (
    <>
      <header className="flex items-center gap-2 border-b bg-card px-2 py-2 sm:px-4">
        <BackToList href="/forum" label="Back to forum" />
        <Portrait name={room.title} picture={room.picture} className="size-9" color={initialColor(room.title)} />
        <div className="min-w-0 flex-1">
          <h1 className="flex items-center gap-1.5 text-sm font-semibold text-foreground">
            <span className="truncate">{room.title}</span>
            {room.isBroadcast && <BroadcastMark />}
            {room.isLocked && <LockMark label="Locked" />}
          </h1>
          <p className="min-h-4 text-xs text-muted-foreground">
            {messages.data && counted(messages.data.length, "message")}
          </p>
        </div>
        <Button
          variant="ghost"
          aria-label={isSaved ? "Remove from saved chats" : "Save"}
          aria-pressed={isSaved}
          className="size-10 p-0 [&_svg]:size-5"
          onClick={() => toggleSaved(room.id)}
        >
          <Bookmark className={cn(isSaved && "fill-current text-primary")} aria-hidden />
        </Button>
      </header>
      <ForumMessages query={messages} userId={userId} title={room.title} />
      <Footer room={room} userId={userId} />
    </>
  );
}

/** Marks the room as read when it is left. */
function useReadOnLeaving(topicId: string): void {
  const markGroupRead = useMarkGroupRead();
  // An effect event sees the latest `markGroupRead` without being a dependency. The effect can
  // thus keep its empty list, and its cleanup runs when the room is left, not after renders.
  const leave = useEffectEvent(() => markGroupRead(topicId));
  useEffect(() => {
    // When an application is closed, this is the last event that its page gets.
    const onHide = () => document.hidden && leave();
    document.addEventListener("visibilitychange", onHide);
    // Leaving inside the application unmounts the component without hiding the page, so the
    // cleanup has to mark the room too. If both happen, the second call only writes a later time
    // to the same receipt.
    return () => {
      document.removeEventListener("visibilitychange", onHide);
      leave();
    };
  }, []);
}

function Footer({ room, userId }: { room: ForumRoom; userId: string }) {
  const { data: own } = useOwnProvider();
  // The ids of messages that were handed over and not yet tried. The set is changed in place and
  // never rendered, so state serves only to keep one instance for the footer's lifetime.
  const [waiting] = useState(() => new Set<string>());
  const send = useMutation({
    // Messages are sent one after the other. When one fails, those behind it are held back.
    scope: { id: room.id },
    // Runs as soon as a message is handed over, even while an earlier one of the same scope is
    // still being sent.
    onMutate: ({ id }) => void waiting.add(id),
    mutationFn: async ({ id, content }: ChatDraft) => {
      // Taking the id out is also the test whether this message may go. Suppose A, B and C are
      // queued and A fails: `onError` empties the set, B and C no longer find their ids, and both
      // fail without a request. So C can't be stored without the A it may refer to.
      if (!waiting.delete(id)) throw new Error("The message before it wasn't sent");
      await sendForumMessage({ id, topicId: room.id, userId, content });
    },
    onError: () => waiting.clear(),
    meta: {
      // This reads the topic again, too: a refusal may mean that it has been locked since it was opened.
      changes: ["forum_posts"],
      failed: "Failed to send message",
      reason: "unsaid",
    },
  });
  // The lock is tested first, so it also closes the room to the provider who owns it.
  if (room.isLocked) return <Closed icon={<Lock aria-hidden />}>This topic is locked</Closed>;
  // False while the user's own provider is still loading, so its owner too sees the broadcast
  // notice until then.
  const isOwn = room.providerId !== null && own?.id === room.providerId;
  if (room.isBroadcast && !isOwn) return <Closed icon={<Megaphone aria-hidden />}>Broadcast channel</Closed>;
  // `mutateAsync` gives the composer a promise that rejects when sending fails, where `mutate`
  // would return nothing.
  return (
    <ForumComposer chat={room.id} placeholder="Message..." isSubmitting={send.isPending} onSend={send.mutateAsync} />
  );
}

const Closed = ({ icon, children }: { icon: ReactNode; children: string }) => (
  <p className="flex items-center justify-center gap-2 border-t bg-card p-4 text-xs text-muted-foreground [&_svg]:size-4">
    {icon}
    {children}
  </p>
);
