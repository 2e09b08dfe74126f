/*
 * Puts the header, the log and the composer of the chat into a Radix dialog that leaves the page
 * beside it usable. The talk itself comes from useSupportChat, which is called outside the
 * dialog's content and so outlives the closing of the panel. Text from the composer, the
 * ready-made questions and the wish for a human all go through the same sendChatMessage.
 */
import { Dialog } from "radix-ui";
import { cn } from "~/ui/cn";
import { chatCorner } from "./chat-corner";
import { ChatLog } from "./chat-log";
import { ChatPanelHeader } from "./chat-panel-header";
import { SupportComposer } from "./support-composer";
import { useSupportChat } from "./use-support-chat";

interface SupportChatProps {
  /**
   * The owner decides on this. The dialog merely asks to be closed, by Escape for example, and its
   * requests to open are ignored.
   */
  isOpen: boolean;
  onClose: () => void;
  /** Gives the focus back to where it was before the panel opened. */
  returnFocus: () => void;
}

/** The support chat of a signed-in user. It goes on while its panel is closed. */
export function SupportChat({ isOpen, onClose, returnFocus }: SupportChatProps) {
  const chat = useSupportChat(isOpen);
  // Asking for a human is an ordinary message to the assistant. The hand-over starts when the
  // reply carries the marker that SupportConversation looks for.
  const { isTransferred, isSending, sendChatMessage } = chat;
  return (
    // The page beside it can still be read and pressed.
    <Dialog.Root modal={false} open={isOpen} onOpenChange={(next) => !next && onClose()}>
      <Dialog.Portal>
        <Dialog.Content
          data-support-chat
          aria-modal
          aria-describedby={undefined}
          onInteractOutside={(event) => event.preventDefault()}
          onOpenAutoFocus={(event) => {
            // Radix would focus the first control it finds, which here is a button of the header.
            // The field for typing is more useful.
            event.preventDefault();
            (event.currentTarget as HTMLElement).querySelector("textarea")?.focus();
          }}
          onCloseAutoFocus={(event) => {
            // Radix would turn to its own trigger, but this dialog has none, as it is opened from
            // elsewhere.
            event.preventDefault();
            returnFocus();
          }}
          className={cn(
            chatCorner,
            "flex h-[min(680px,100dvh-var(--mobile-nav-height)-1rem-var(--top-inset))] max-w-110 flex-col md:h-[min(680px,100dvh-2rem)]",
          )}
        >
          <Dialog.Title className="sr-only">Live chat support</Dialog.Title>
          <ChatPanelHeader
            isTransferred={isTransferred}
            onAskForHuman={() => sendChatMessage("I'd like to speak with a human representative please")}
            onClear={chat.clear}
            onClose={onClose}
          />
          <ChatLog messages={chat.messages} isSending={isSending} onPrompt={sendChatMessage} />
          <SupportComposer
            text={chat.input}
            onChange={chat.setInput}
            onSend={sendChatMessage}
            isSending={isSending}
            placeholder={
              isTransferred
                ? "Type a message to the support team..."
                : "Ask about your account, subscriptions, or signals..."
            }
          />
        </Dialog.Content>
      </Dialog.Portal>
    </Dialog.Root>
  );
}
