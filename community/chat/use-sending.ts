import type { ChatDraft } from "./chat-message";
import { sendingOf, withFailed, withStored, withText } from "./draft";
import { useDraft } from "./use-draft";

/**
 * What is written in a chat, and how it is sent. The field is emptied at once, so that the next message can be written
 * meanwhile. `onSend` has to send one message after the other, and to reject when one wasn't sent.
 */
export function useSending(chat: string, onSend: (message: ChatDraft) => Promise<unknown>) {
  const [draft, change] = useDraft(chat);

  /** False when a message came back into the field. */
  async function deliver(message: ChatDraft): Promise<boolean> {
    try {
      await onSend(message);
    } catch {
      return change((now) => withFailed(now, message)).returned?.message.id !== message.id;
    }
    change((now) => withStored(now, message));
    return true;
  }

  async function send(replyToId: string | null = null): Promise<boolean> {
    let messages: ChatDraft[] = [];
    change((now) => {
      const [leaving, underWay] = sendingOf(now, replyToId);
      messages = leaving;
      return underWay;
    });
    return (await Promise.all(messages.map(deliver))).every(Boolean);
  }

  const write = (text: string) => change((now) => withText(now, text));
  const discard = ({ id }: ChatDraft) =>
    change((now) => ({ ...now, unsent: now.unsent.filter((message) => message.id !== id) }));

  const canSend = draft.text.trim() !== "" || draft.picture !== null || draft.unsent.length > 0;
  return { draft, change, canSend, send, write, discard };
}
