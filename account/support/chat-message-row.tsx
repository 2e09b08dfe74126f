/*
 * Draws one message of the support chat: a system message as a mark across the thread, the others
 * as a bubble with an icon at its side. The position in the group decides on the icon, the space
 * above and the line with the age. Words picks what stands inside the bubble, from typing dots to
 * Markdown, by the state of the message.
 */
import { Bot, CircleAlert, type LucideIcon, User, UserCheck } from "lucide-react";
import { memo } from "react";
import { cn } from "~/ui/cn";
import { AssistantMarkdown } from "./assistant-markdown";
import type { SupportChatMessage } from "./support-thread";
import { ThreadMark } from "./thread-mark";

/**
 * There is no entry for "system", so a row has to deal with that role before it looks here.
 */
const writers: Record<"user" | "assistant" | "admin", [name: string, icon: LucideIcon]> = {
  user: ["You", User],
  assistant: ["Assistant", Bot],
  admin: ["Support", UserCheck],
};

/**
 * The memo compares these props one by one and by identity. A message must therefore be replaced
 * by a new object to be drawn again, not altered in place, and an age passed as finished text
 * causes no new drawing until its wording changes.
 */
interface ChatMessageRowProps {
  message: SupportChatMessage;
  isFirstInGroup: boolean;
  isLastInGroup: boolean;
  /** "5 min ago" */
  age: string;
}

/** One entry of the support chat. Drawn anew only when something of it has changed. */
export const ChatMessageRow = memo(function ChatMessageRow(props: ChatMessageRowProps) {
  const { message, isFirstInGroup, isLastInGroup, age } = props;
  // An unsent message shows "Not sent" wherever it stands in its group, in place of the age, which
  // needs the last place and some content.
  const { id, role, content, isError, isUnsent } = message;
  // This return also narrows the role for TypeScript, so that the look-up in writers below is sure
  // to find a pair.
  if (role === "system") {
    return <ThreadMark data-message={id}>{content}</ThreadMark>;
  }
  const isMine = role === "user";
  const [name, Icon] = writers[role];
  return (
    <div
      data-message={id}
      className={cn("flex items-start gap-2", isMine && "flex-row-reverse", isFirstInGroup ? "mt-4" : "mt-1")}
    >
      {isFirstInGroup ? (
        <span
          className={cn(
            "flex size-7 shrink-0 items-center justify-center rounded-full border",
            isMine ? "bg-secondary text-muted-foreground" : "brand-tint",
          )}
        >
          <Icon aria-hidden className="size-3.5" />
          <span className="sr-only">{name}:</span>
        </span>
      ) : (
        <span className="w-7 shrink-0" />
      )}
      <div className={cn("flex max-w-[78%] min-w-0 flex-col gap-1", isMine && "items-end")}>
        <div
          className={cn(
            "max-w-full rounded-xl border px-3 py-2 text-[13px] leading-relaxed wrap-anywhere",
            isMine ? "rounded-tr-sm border-primary/30 bg-primary/15" : "rounded-tl-sm bg-card",
            isError && "border-sell/30 border-l-3 border-l-sell bg-sell/10 text-sell",
          )}
        >
          <Words message={message} />
        </div>
        {isUnsent ? (
          <p className="flex items-center gap-1 text-10 font-medium text-destructive">
            <CircleAlert aria-hidden className="size-3" />
            Not sent
          </p>
        ) : (
          isLastInGroup && content && <p className="text-10 text-muted-foreground">{age}</p>
        )}
      </div>
    </div>
  );
});

/**
 * The order of the checks matters. Empty content comes first, so a reply that was just added with
 * "" shows the dots until its first words arrive. An error comes before the role, so its text is
 * shown as it is and isn't read as Markdown. The user's own words keep their line breaks and
 * aren't read as Markdown either.
 */
function Words({ message: { role, content, isError, isGrowing } }: { message: SupportChatMessage }) {
  if (!content) return <TypingDots />;
  if (isError) {
    return (
      <p className="flex items-start gap-2">
        <CircleAlert aria-hidden className="mt-0.5 size-4 shrink-0" />
        {content}
      </p>
    );
  }
  if (role === "user") return <p className="whitespace-pre-wrap">{content}</p>;
  // A screen reader would start again with each new word, so it is silenced while the reply is coming. The whole reply
  // is a new element, which is read once.
  return (
    <div key={isGrowing ? "growing" : "whole"} aria-live={isGrowing ? "off" : undefined}>
      <AssistantMarkdown isGrowing={isGrowing}>{content}</AssistantMarkdown>
    </div>
  );
}

/**
 * The three class strings serve as keys as well, so they have to differ. They start the dots at 0,
 * 150 and 300 ms, which makes the bounce run from left to right.
 */
const TypingDots = () => (
  <span role="img" aria-label="Assistant is typing" className="flex h-5 items-center gap-1">
    {["", "[animation-delay:150ms]", "[animation-delay:300ms]"].map((delay) => (
      <span key={delay} className={cn("size-1.5 animate-bounce rounded-full bg-muted-foreground", delay)} />
    ))}
  </span>
);
