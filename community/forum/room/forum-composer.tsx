import { LoaderCircle, Send } from "lucide-react";
import { type KeyboardEvent, useLayoutEffect, useRef } from "react";
import { sendingOf, withText } from "~/community/chat/draft";
import { fitHeight } from "~/community/chat/fit-height";
import { isPlainEnter } from "~/community/chat/plain-enter";
import { useDraft } from "~/community/chat/use-draft";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { fieldStyle } from "~/ui/field-style";

const highest = 120;

interface ForumComposerProps {
  /** Tells one chat's draft from another's. */
  chat: string;
  /** Rejects when the message was not sent; the caller has said why. */
  onSend: (id: string, content: string) => Promise<unknown>;
  isSubmitting: boolean;
  placeholder?: string;
  disabled?: boolean;
}

/** Empties itself at once. What couldn't be sent comes back, unless something else was written meanwhile. */
export function ForumComposer({
  chat,
  onSend,
  isSubmitting,
  placeholder = "Write a message...",
  disabled,
}: ForumComposerProps) {
  const [draft, change] = useDraft(chat);
  const { text } = draft;
  const field = useRef<HTMLTextAreaElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the text decides how high its field is
  useLayoutEffect(() => fitHeight(field.current, highest), [text]);

  const canSend = text.trim() !== "" && !isSubmitting && !disabled;

  async function send(): Promise<void> {
    if (!canSend) return;
    const [{ id, content }, underWay] = sendingOf(draft, null);
    change(() => ({ ...underWay, text: "", leaving: "" }));
    try {
      await onSend(id, content);
      change((now) => ({ ...now, tried: null }));
    } catch {
      change((now) => ({ ...now, text: now.text || text }));
    }
  }

  function press(event: KeyboardEvent): void {
    if (!isPlainEnter(event)) return;
    event.preventDefault();
    void send();
  }

  return (
    <div data-composer className="flex items-end gap-2 border-t bg-card p-2 sm:p-3">
      <textarea
        ref={field}
        rows={1}
        aria-label="Compose message"
        placeholder={placeholder}
        value={text}
        disabled={disabled}
        onChange={({ target }) => change((now) => withText(now, target.value))}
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
        {isSubmitting ? <LoaderCircle className="animate-spin" aria-hidden /> : <Send aria-hidden />}
      </Button>
    </div>
  );
}
