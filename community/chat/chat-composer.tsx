/*
 * Lets the user write a message, attach a picture and answer another message. The draft, made of
 * text, picture and unsent messages, lives in `useSending` under the chat's name, and what is
 * typed, attached or removed here goes through its functions. Enter and the send button both lead
 * to `submit`, which passes on the id of the quoted message and closes the quote once the message
 * has left. The chosen reply itself belongs to the parent, so this component can just hide it or
 * ask for its removal.
 */
import { ImagePlus, LoaderCircle, Send, X } from "lucide-react";
import { type KeyboardEvent, useEffect, useLayoutEffect, useRef, useState } from "react";
import { cutText } from "~/core/cut-text";
import { useAuth } from "~/core/session/use-auth";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { fieldStyle } from "~/ui/field-style";
import { useFileChooser } from "~/ui/use-file-chooser";
import type { ChatDraft, DirectMessage } from "./chat-message";
import { fitHeight } from "./fit-height";
import { isPlainEnter } from "./plain-enter";
import { ReplyPreview } from "./reply-preview";
import { UnsentMessages } from "./unsent-messages";
import { pictureTypes, useChatAttachmentUpload } from "./use-chat-attachment-upload";
import { useSending } from "./use-sending";

/**
 * Typed or pasted text is cut to this length before it enters the draft; the counter shows it as
 * the limit.
 */
const longest = 4000;
const highest = 160;

interface ChatComposerProps {
  /** The name under which this chat's draft is kept. */
  chat: string;
  /** Rejects when the message was not sent; the caller has said why. */
  onSend: (draft: ChatDraft) => Promise<unknown>;
  /**
   * Called for key presses in the field other than the Enter that sends.
   */
  onTyping?: () => void;
  replyTo: Pick<DirectMessage, "id" | "sender_id" | "content" | "deleted_at"> | null;
  onCancelReply?: () => void;
  disabled?: boolean;
  disabledReason?: string;
  /**
   * Affects nothing but the send button's icon. It doesn't lock the field, so the next message can
   * be written while one is on its way.
   */
  isSending: boolean;
  myName?: string;
  otherName?: string;
}

/** Where messages are written. Nothing typed is lost: what couldn't be sent comes back. */
export function ChatComposer({
  replyTo: chosen,
  disabled = false,
  isSending,
  myName = "You",
  ...props
}: ChatComposerProps) {
  const { otherName = "Them", onCancelReply } = props;
  const userId = useAuth().user?.id;
  // `canSend` is renamed because it knows the draft alone; whether writing is allowed here is
  // added below.
  const { draft, change, canSend: hasWords, send, write, discard } = useSending(props.chat, props.onSend);
  const { text, picture } = draft;
  // While nobody can write here, the field shows the reason in place of the text.
  const shown = disabled ? "" : text;
  const { upload, uploading } = useChatAttachmentUpload();
  const field = useRef<HTMLTextAreaElement>(null);
  // The message whose answer is being sent. Its quote leaves the composer, and is there again when the answer comes
  // back.
  const [answered, setAnswered] = useState<string | null>(null);
  // While `answered` holds the chosen message's id, the quote is hidden without the parent
  // knowing. If the user picks another message meanwhile, the ids differ and the new quote shows
  // at once.
  const replyTo = chosen?.id === answered ? null : chosen;
  // Lets `submit` see, after its wait, which message is chosen by then; its own `chosen` is still
  // that of the render in which it began.
  const latest = useRef(chosen?.id);

  useLayoutEffect(() => {
    latest.current = chosen?.id;
  }, [chosen?.id]);
  // Puts the cursor in the field when a quote appears, and also when one returns after a failed
  // sending.
  useEffect(() => {
    if (replyTo?.id) field.current?.focus();
  }, [replyTo?.id]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the words inside decide how high the field is
  useLayoutEffect(() => fitHeight(field.current, highest), [shown, disabled]);

  const canSend = !disabled && hasWords;

  // Say the user answers message A and picks B before the sending ends. `quoted` is A and
  // `latest.current` is B, so `onCancelReply` isn't called and the quote of B stays. If A is still
  // chosen and the message has left, the parent is told to drop it.
  async function submit(): Promise<void> {
    if (!canSend) return;
    const quoted = replyTo?.id ?? null;
    setAnswered(quoted);
    const hasLeft = await send(quoted);
    // Clears the mark just when it is still this sending's own, as a later `submit` may have set
    // another one during the wait.
    setAnswered((now) => (now === quoted ? null : now));
    if (hasLeft && quoted === latest.current) onCancelReply?.();
  }

  // The Enter is swallowed even when there is nothing to send, so it never adds an empty line.
  function press(event: KeyboardEvent): void {
    if (isPlainEnter(event)) {
      event.preventDefault();
      void submit();
    } else props.onTyping?.();
  }

  const chooser = useFileChooser({
    name: "Attach an image",
    accept: pictureTypes.join(","),
    // An upload takes time, so the picture is added to the draft as it is by then, and words typed
    // meanwhile are kept. A draft holds one picture: a second choice replaces the first. Without
    // an image as the result, the draft stays as it was.
    onChoose: async (file) => {
      const attachment = await upload(file);
      if (attachment?.kind !== "image") return;
      const added = { url: attachment.url, name: file.name };
      change((now) => ({ ...now, picture: added }));
    },
  });

  // When `disabled`, the field is empty and the counter reads 0/4000, but the draft itself is
  // untouched and shows again later. The send button spins just while there is nothing new to
  // send; once the user has typed the next message, it offers sending again.
  return (
    <div data-composer className="space-y-2 border-t bg-card p-2 sm:p-3">
      {replyTo && (
        <ReplyPreview
          variant="composer"
          authorName={replyTo.sender_id === userId ? "You" : otherName}
          contentSnippet={cutText(replyTo.content, 120)}
          isDeleted={replyTo.deleted_at !== null}
          onDismiss={onCancelReply}
        />
      )}
      <UnsentMessages messages={draft.unsent} onDiscard={discard} />
      {picture && (
        <div className="flex items-center gap-2 text-xs text-muted-foreground">
          <div className="relative size-14 shrink-0">
            <img src={picture.url} alt={picture.name} className="size-full rounded-sm border object-cover" />
            <Button
              type="button"
              variant="secondary"
              aria-label="Remove image"
              className="absolute -top-1.5 -right-1.5 size-6 rounded-full border p-0"
              onClick={() => change((now) => ({ ...now, picture: null }))}
            >
              <X aria-hidden />
            </Button>
          </div>
          <span className="truncate">{picture.name}</span>
        </div>
      )}
      <div className="flex items-end gap-2">
        {chooser.input}
        <Button
          type="button"
          variant="ghost"
          aria-label="Attach image"
          className="size-10 [&_svg]:size-5"
          disabled={disabled || uploading}
          onClick={chooser.open}
        >
          {uploading ? <LoaderCircle className="animate-spin" aria-hidden /> : <ImagePlus aria-hidden />}
        </Button>
        <textarea
          ref={field}
          rows={1}
          aria-label="Message"
          value={shown}
          enterKeyHint="send"
          disabled={disabled}
          placeholder={disabled ? (props.disabledReason ?? "Messaging unavailable") : "Type a message…"}
          className={cn(
            fieldStyle,
            "h-auto min-h-10 flex-1 resize-none py-2 text-base disabled:opacity-100 sm:text-sm",
          )}
          onChange={({ target }) => write(cutText(target.value, longest))}
          onKeyDown={press}
        />
        <Button
          type="button"
          aria-label="Send message"
          // The field keeps the focus, and a phone its keyboard.
          onMouseDown={(event) => event.preventDefault()}
          className="size-10 [&_svg]:size-5"
          disabled={!canSend}
          onClick={() => void submit()}
        >
          {isSending && !canSend ? <LoaderCircle className="animate-spin" aria-hidden /> : <Send aria-hidden />}
        </Button>
      </div>
      <p className="flex justify-between gap-4 text-xs text-muted-foreground">
        <span className="truncate">{myName && !disabled && `Sending as ${myName}`}</span>
        <span className="shrink-0">
          <span className="max-sm:hidden">Enter to send · Shift+Enter for newline · </span>
          <span className="tabular-nums">
            {shown.length}/{longest}
          </span>
        </span>
      </p>
    </div>
  );
}
