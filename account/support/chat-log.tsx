/*
 * Shows the messages of a support chat in a scrolling live region, and below them a row of
 * ready-made questions for as long as the welcome is the sole message. The newest message drives
 * the scrolling: its identifier and a rule on when to follow go to useThreadScroll, together with
 * the ref that watchArea fills. A pressed question goes straight to onPrompt.
 */
import { memo, useCallback, useRef } from "react";
import { useThreadScroll } from "~/community/chat/use-thread-scroll";
import { Button } from "~/ui/button";
import { scrollStop } from "~/ui/scroll-stop";
import { ChatMessageRow } from "./chat-message-row";
import { chatQuickPrompts, messageAge, type SupportChatMessage, withGroups } from "./support-thread";

/** In pixels. Whoever has scrolled further up than this stays there when something new comes. */
const near = 120;

interface ChatLogProps {
  messages: SupportChatMessage[];
  isSending: boolean;
  onPrompt: (prompt: string) => void;
}

export const ChatLog = memo(function ChatLog({ messages, isSending, onPrompt }: ChatLogProps) {
  const area = useRef<HTMLDivElement>(null);
  // React takes one ref for an element, so this callback both records the node for useThreadScroll
  // and hands it to scrollStop. The empty dependency list keeps it the same function; a new one on
  // each render would make React detach and attach it each time.
  const watchArea = useCallback((node: HTMLDivElement | null) => {
    area.current = node;
    return scrollStop(node);
  }, []);
  // Undefined for an empty list, which is why the reads below fall back to an empty identifier.
  const last = messages.at(-1);
  useThreadScroll(area, {
    lastId: last?.id ?? "",
    // The user's own question is always scrolled into sight, and so is a reply that is still coming.
    follows: (before) => last?.role === "user" || Boolean(last?.isGrowing) || before < near,
  });
  return (
    <div
      ref={watchArea}
      role="log"
      aria-label="Chat messages"
      aria-live="polite"
      aria-relevant="additions"
      className="min-h-0 flex-1 overflow-y-auto overscroll-contain px-3 pb-4 -outline-offset-2 [overflow-anchor:none]"
    >
      <div>
        {withGroups(messages).map(({ message, ...group }) => (
          <ChatMessageRow key={message.id} message={message} {...group} age={messageAge(message.timestamp)} />
        ))}
      </div>
      {messages.length === 1 && last?.id === "welcome" && (
        <div className="mt-4 flex flex-wrap gap-2 pl-9">
          {chatQuickPrompts.map(({ label, prompt }) => (
            <Button
              key={label}
              variant="outline"
              type="button"
              disabled={isSending}
              className="rounded-full"
              onClick={() => onPrompt(prompt)}
            >
              {label}
            </Button>
          ))}
        </div>
      )}
    </div>
  );
});
