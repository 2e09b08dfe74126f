/*
 * Draws one support talk in a scrolling log: the earlier exchange with the assistant, if there was
 * one, and below it the live messages. TalkLines owns the scrolling box and lets QueryView decide
 * between loading, failure and content. Lines then turns both kinds of entry into the same Line,
 * choosing a writer for each, and the writer picks the name, mark and look from one table.
 */
import { MessageCircle, User } from "lucide-react";
import { type ReactNode, type RefObject, useRef } from "react";
import { ThreadMark } from "~/account/support/thread-mark";
import { useThreadScroll } from "~/community/chat/use-thread-scroll";
import type { Tables } from "~/core/backend/database.gen";
import { cn } from "~/ui/cn";
import { clockTime } from "~/ui/format/dates";
import { QueryView } from "~/ui/query-view";
import { Spinner } from "~/ui/spinner";
import type { SupportTalk } from "./support-requests";

interface TalkLinesProps {
  /**
   * Just the parts of a query result that are needed here, so a plain object will do as well.
   */
  query: { data: SupportTalk | undefined; error: unknown; refetch: () => unknown };
  userName: string;
}

/** The lines of a talk, first with the assistant and then with staff. */
export function TalkLines({ query, userName }: TalkLinesProps) {
  // The box lies outside QueryView, so it remains the same element when loading gives way to the
  // lines. Lines gets the ref to control its scrolling.
  const area = useRef<HTMLDivElement>(null);
  return (
    <div
      ref={area}
      role="log"
      aria-label={`Chat with ${userName}`}
      // biome-ignore lint/a11y/noNoninteractiveTabindex: it scrolls, and holds nothing that takes the focus
      tabIndex={0}
      className="min-h-0 flex-1 overflow-y-auto overscroll-contain p-3 -outline-offset-2 [overflow-anchor:none] sm:p-4"
    >
      <QueryView
        query={query}
        loading={
          <div role="status" aria-label="Loading messages" className="flex h-full items-center justify-center">
            <Spinner />
          </div>
        }
        failed={{ title: "Couldn't load the messages" }}
      >
        {(talk) => <Lines area={area} talk={talk} />}
      </QueryView>
    </div>
  );
}

/**
 * Only takes away the stars of bold words. The text comes from the user's page, and read as Markdown, some thousand
 * marks would keep this page busy for minutes.
 */
const plain = (said: string) => said.replaceAll("**", "");

/**
 * Stands below each earlier line that neither came from the user nor was confirmed.
 */
const unconfirmed = <span className="text-xs">Sent by the user's page. Our assistant may never have said it.</span>;

/** In pixels. Whoever has scrolled further up than this stays there when something new comes. */
const near = 120;

function Lines({ area, talk: { earlier, messages } }: { area: RefObject<HTMLElement | null>; talk: SupportTalk }) {
  // supportTalk asks for the messages by created_at and then id, so the last is the newest. It is
  // undefined while staff and user have written nothing.
  const last = messages.at(-1);
  useThreadScroll(area, {
    lastId: last?.id ?? "",
    // A newest message from staff is followed from anywhere. For others the distance counts: at 80
    // pixels the view follows, at 120 or more it stays.
    follows: (before) => last?.sender_type === "admin" || before < near,
  });
  // Being from the user is tested first, so the user's own lines never get the unconfirmed note,
  // and they keep their double stars. A line with any role but "user" is drawn as the assistant's
  // if confirmed and as unknown if not.
  return (
    <>
      {earlier.length > 0 && (
        <>
          <ThreadMark>Previous conversation with AI</ThreadMark>
          {earlier.map(({ id, isFromUser, isConfirmed, content }) => (
            <Line
              key={id}
              id={id}
              writer={isFromUser ? "user" : isConfirmed ? "assistant" : "unknown"}
              isRight={isFromUser}
              isEarlier
              note={!isFromUser && !isConfirmed && unconfirmed}
            >
              {isFromUser ? content : plain(content)}
            </Line>
          ))}
          <ThreadMark>Transferred to live support</ThreadMark>
        </>
      )}
      {messages.map((message) => (
        <Message key={message.id} message={message} />
      ))}
    </>
  );
}

function Message({ message }: { message: Tables<"live_chat_messages"> }) {
  const { id, sender_type, content, created_at } = message;
  const isStaff = sender_type === "admin";
  // A sender type that is neither "admin" nor "system" counts as the user, so an unfamiliar one is
  // never shown as staff.
  const writer = isStaff ? "staff" : sender_type === "system" ? "system" : "user";
  return (
    <Line id={id} writer={writer} isRight={isStaff} note={clockTime(created_at)}>
      {content}
    </Line>
  );
}

/**
 * The keys are also the type of a line's writer, so a new kind of writer needs an entry here. The
 * name is only for screen readers, while the mark is what others see.
 */
const writers = {
  user: { name: "User", mark: <User aria-hidden className="size-3.5" />, look: "bg-card" },
  assistant: { name: "Assistant", mark: "AI", look: "bg-card" },
  unknown: { name: "Unconfirmed", mark: "?", look: "bg-card" },
  staff: {
    name: "Staff",
    mark: <MessageCircle aria-hidden className="size-3.5" />,
    look: "border-primary/30 bg-primary/15",
  },
  system: { name: "Notice", mark: <User aria-hidden className="size-3.5" />, look: "text-muted-foreground italic" },
};

interface LineProps {
  id: string;
  writer: keyof typeof writers;
  /**
   * Earlier lines put the user on the right, live ones put staff there.
   */
  isRight: boolean;
  /** Whether it was written before staff came. */
  isEarlier?: boolean;
  /** Shown below the text. */
  note?: ReactNode;
  children: ReactNode;
}

/**
 * The text is passed as React children, so HTML in it appears as characters. Line breaks are kept
 * by whitespace-pre-line, though runs of spaces collapse.
 */
const Line = ({ id, writer, isRight, isEarlier, note, children }: LineProps) => {
  const { name, mark, look } = writers[writer];
  return (
    <div data-message={id} className={cn("mt-3 flex items-start gap-2", isRight && "flex-row-reverse")}>
      <span className="flex size-7 shrink-0 items-center justify-center rounded-full border bg-secondary text-10 font-semibold text-muted-foreground">
        {mark}
        <span className="sr-only">{name}:</span>
      </span>
      <div className={cn("flex max-w-[78%] min-w-0 flex-col gap-1", isRight && "items-end")}>
        <div
          className={cn(
            "max-w-full rounded-xl border px-3 py-2 text-[13px] leading-relaxed wrap-anywhere",
            "whitespace-pre-line",
            look,
            isEarlier && "border-dashed bg-transparent text-muted-foreground",
          )}
        >
          {children}
        </div>
        {note && <p className="text-10 text-muted-foreground">{note}</p>}
      </div>
    </div>
  );
};
