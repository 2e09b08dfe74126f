/*
 * The field and button with which a message is written and sent. useSending holds the draft under
 * the chat's name and wraps onSend; this component only draws that state and passes on typing,
 * Enter and clicks. Messages that failed are listed above the field until they are discarded or
 * otherwise leave the draft.
 */
import { LoaderCircle, Send } from "lucide-react";
import { type KeyboardEvent, useLayoutEffect, useRef } from "react";
import type { ChatDraft } from "~/community/chat/chat-message";
import { fitHeight } from "~/community/chat/fit-height";
import { isPlainEnter } from "~/community/chat/plain-enter";
import { UnsentMessages } from "~/community/chat/unsent-messages";
import { useSending } from "~/community/chat/use-sending";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { fieldStyle } from "~/ui/field-style";

const highest = 120;

interface ForumComposerProps {
  /** The name under which this chat's draft is kept. */
  chat: string;
  /** Rejects when the message was not sent; the caller has said why. */
  onSend: (message: ChatDraft) => Promise<unknown>;
  /**
   * Only changes the button's icon and doesn't block sending. The spinner gives way to the send
   * icon as soon as there is a new text that can be sent.
   */
  isSubmitting: boolean;
  placeholder?: string;
  disabled?: boolean;
}

/** Empties itself at once. What couldn't be sent comes back. */
export function ForumComposer({
  chat,
  onSend,
  isSubmitting,
  placeholder = "Write a message...",
  disabled,
}: ForumComposerProps) {
  const { draft, write, canSend: hasWords, send, discard } = useSending(chat, onSend);
  const { text } = draft;
  // Its height is fitted in a layout effect, which runs before the browser paints, so a new line
  // of text isn't first seen in a field that is too low.
  const field = useRef<HTMLTextAreaElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the text decides how high its field is
  useLayoutEffect(() => fitHeight(field.current, highest), [text]);

  // Used by both the key and the button, so a disabled composer can't send a draft that was kept
  // from before.
  const canSend = hasWords && !disabled;

  function press(event: KeyboardEvent): void {
    if (!isPlainEnter(event)) return;
    // Comes before the check, so Enter in an empty field doesn't leave a line break behind either.
    event.preventDefault();
    if (canSend) void send();
  }

  return (
    <div data-composer className="space-y-2 border-t bg-card p-2 sm:p-3">
      <UnsentMessages messages={draft.unsent} onDiscard={discard} />
      <div className="flex items-end gap-2">
        <textarea
          ref={field}
          rows={1}
          aria-label="Compose message"
          placeholder={placeholder}
          value={text}
          disabled={disabled}
          onChange={({ target }) => write(target.value)}
          onKeyDown={press}
          className={cn(fieldStyle, "h-auto min-h-11 flex-1 resize-none py-2.5 text-base sm:text-sm")}
        />
        <Button
          type="button"
          aria-label="Send message"
          className="size-11 rounded-full [&_svg]:size-5"
          disabled={!canSend}
          onClick={() => void send()}
        >
          {isSubmitting && !canSend ? <LoaderCircle className="animate-spin" aria-hidden /> : <Send aria-hidden />}
        </Button>
      </div>
    </div>
  );
}
