/*
 * Offers the field and the button for writing a chat message, sent by Enter or by a press. It
 * holds no text of its own: each change goes up through onChange and comes back as text, which in
 * turn sets the height of the field. While isSending is true, both field and button are disabled.
 */
import { Send } from "lucide-react";
import { useLayoutEffect } from "react";
import { fitHeight } from "~/community/chat/fit-height";
import { isPlainEnter } from "~/community/chat/plain-enter";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { fieldStyle } from "~/ui/field-style";
import { useLostFocus } from "~/ui/use-lost-focus";

const highest = 96;

interface SupportComposerProps {
  /**
   * The height is fitted in a layout effect whenever this changes, so before the browser paints.
   * That covers a text emptied by the owner too, when the field has to shrink without a key being
   * pressed.
   */
  text: string;
  onChange: (text: string) => void;
  /**
   * Neither way of sending clears the field; that is left to whoever owns the text.
   */
  onSend: (text: string) => void;
  isSending: boolean;
  placeholder: string;
}

export function SupportComposer({ text, onChange, onSend, isSending, placeholder }: SupportComposerProps) {
  // The field is disabled while an answer comes, and the browser then takes its focus away.
  const field = useLostFocus<HTMLTextAreaElement>(isSending);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the words inside decide how high the field is
  useLayoutEffect(() => fitHeight(field.current, highest), [text]);
  return (
    <div data-composer className="border-t bg-card p-3">
      <div className="flex items-end gap-2">
        <textarea
          ref={field}
          rows={1}
          aria-label="Chat message"
          value={text}
          enterKeyHint="send"
          disabled={isSending}
          placeholder={placeholder}
          className={cn(fieldStyle, "h-auto min-h-10 flex-1 resize-none text-base sm:text-[13px]")}
          onChange={({ target }) => onChange(target.value)}
          onKeyDown={(event) => {
            // Any other key keeps its usual effect. For the Enter that sends, the default is
            // stopped, or a line break would get into the text.
            if (!isPlainEnter(event)) return;
            event.preventDefault();
            // Enter isn't held back for a blank text as the button is. SupportConversation refuses
            // such a text itself, after trimming it.
            onSend(text);
          }}
        />
        <Button
          type="button"
          aria-label="Send message"
          // The field keeps the focus, and a phone its keyboard.
          onMouseDown={(event) => event.preventDefault()}
          className="size-10 [&_svg]:size-4.5"
          disabled={isSending || !text.trim()}
          onClick={() => onSend(text)}
        >
          <Send aria-hidden />
        </Button>
      </div>
      <p className="mt-2 flex justify-between gap-2 text-xs tracking-tight text-muted-foreground">
        <span>Press Enter to send</span>
        <span>For informational purposes only</span>
      </p>
    </div>
  );
}
