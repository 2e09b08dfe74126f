import { LoaderCircle, Send } from "lucide-react";
import { type KeyboardEvent, useLayoutEffect, useRef, useState } from "react";
import { isPlainEnter } from "~/community/chat/plain-enter";
import { newId } from "~/core/new-id";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { fieldStyle } from "~/ui/field-style";

const highest = 120;

interface ForumComposerProps {
  /** Rejects when the message was not sent; the caller has said why. */
  onSend: (id: string, content: string) => Promise<unknown>;
  isSubmitting: boolean;
  placeholder?: string;
  disabled?: boolean;
}

/** Empties itself at once. What couldn't be sent comes back, unless something else was written meanwhile. */
export function ForumComposer({
  onSend,
  isSubmitting,
  placeholder = "Write a message...",
  disabled,
}: ForumComposerProps) {
  const [text, setText] = useState("");
  const field = useRef<HTMLTextAreaElement>(null);
  const lastTry = useRef({ content: "", id: "" });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the text decides how high its field is
  useLayoutEffect(() => {
    const area = field.current;
    if (!area) return;
    area.style.height = "auto";
    area.style.height = `${Math.min(area.scrollHeight + area.offsetHeight - area.clientHeight, highest)}px`;
  }, [text]);

  const content = text.trim();
  const canSend = content !== "" && !isSubmitting && !disabled;

  async function send(): Promise<void> {
    if (!canSend) return;
    // The same message again keeps its identifier: the first try may have been stored after all.
    if (lastTry.current.content !== content) lastTry.current = { content, id: newId() };
    setText("");
    try {
      await onSend(lastTry.current.id, content);
      lastTry.current = { content: "", id: "" };
    } catch {
      setText((now) => now || text);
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
        onChange={({ target }) => setText(target.value)}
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
