import { Send } from "lucide-react";
import { useEffect } from "react";
import { isPlainEnter } from "~/community/chat/plain-enter";
import { insertOnce } from "~/core/backend/stored-once";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { useAuth } from "~/core/session/use-auth";
import { formFieldStyle } from "~/ui/field-style";
import { Input } from "~/ui/input";
import { SubmitButton } from "~/ui/submit-button";
import { useLostFocus } from "~/ui/use-lost-focus";

interface ReplyFieldProps {
  requestId: string;
  /** The text that has been typed for this user. */
  draft: string;
  onDraft: (text: string) => void;
}

export function ReplyField({ requestId, draft, onDraft }: ReplyFieldProps) {
  const { user } = useAuth();
  const { isPending, mutate } = useSingleMutation({
    mutationKey: ["live_chat_messages", requestId],
    mutationFn: async (content: string) => {
      const sender = { sender_id: user?.id, sender_type: "admin" as const };
      await insertOnce("live_chat_messages", { transfer_id: requestId, ...sender, content });
    },
    onSuccess: () => onDraft(""),
    // The live channel brings the message to this page, too, so nothing is read again.
    meta: { changes: [], failed: "Failed to send message", reason: "below" },
  });
  // The field is disabled while a reply is being sent, and the browser then takes its focus away.
  const field = useLostFocus<HTMLInputElement>(isPending);
  // Gives the field the focus when the button that claimed the chat has gone.
  useEffect(() => {
    if (document.activeElement === document.body) field.current?.focus({ preventScroll: true });
  }, [field]);
  const send = () => {
    if (draft.trim()) mutate(draft.trim());
  };
  return (
    <div className="flex gap-2 border-t bg-card p-3">
      <Input
        ref={field}
        aria-label="Reply"
        placeholder="Type your message..."
        enterKeyHint="send"
        autoComplete="off"
        maxLength={4000}
        className={formFieldStyle}
        disabled={isPending}
        value={isPending ? "" : draft}
        onChange={({ target }) => onDraft(target.value)}
        onKeyDown={(event) => {
          if (isPlainEnter(event)) send();
        }}
      />
      <SubmitButton
        type="button"
        size="icon"
        icon={Send}
        aria-label="Send message"
        className="size-9 max-sm:size-11"
        // The field keeps the focus, and a phone its keyboard.
        onMouseDown={(event) => event.preventDefault()}
        isBusy={isPending}
        disabled={!draft.trim()}
        onClick={send}
      />
    </div>
  );
}
