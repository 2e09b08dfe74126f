import type { Tables } from "~/core/backend/database.gen";
import { rightNow } from "~/ui/clock";
import { attachmentAddress } from "./attachment-address";

/** The message that another one answers. */
export type QuotedMessage = Pick<Tables<"direct_messages">, "id" | "content" | "sender_id" | "deleted_at">;

/** One message of any chat. In a group nobody in particular receives it, so its recipient and receipts are empty. */
export type DirectMessage = Omit<Tables<"direct_messages">, "is_read" | "is_removed"> & {
  reply_to: QuotedMessage | null;
  /** The signal that a provider's channel tells of. */
  signal_id?: string | null;
};

/** What the composer hands over. */
export interface ChatDraft {
  /**
   * The row's identifier, chosen before the first try: a message whose answer got lost may have been stored, and must
   * not go out twice.
   */
  id: string;
  /** Trimmed; may be empty beside a picture. */
  content: string;
  imageUrl: string | null;
  replyToId: string | null;
}

const mark = "temp-";

/** A message that is still on its way has an identifier that the backend doesn't know. */
const temporaryId = (rowId: string): string => mark + rowId;

export const isOnItsWay = ({ id }: { id: string }): boolean => id.startsWith(mark);

/** The identifier that the message has once it is stored. Bubbles go by it, so that they stay when that happens. */
export const rowIdOf = ({ id }: { id: string }): string => id.replace(mark, "");

/** What is stored in place of a text when an attachment is sent alone, and the words that a quote shows for it. */
const alone = new Map([
  ["[image]", "Photo"],
  ["[voice]", "Voice message"],
]);

/** The text of a message as a quote shows it. */
export const quotedText = (content: string): string => alone.get(content) ?? content;

/** The text that somebody has written; none when an attachment was sent alone. */
export const textOf = ({ content, image_url, audio_url }: DirectMessage): string =>
  alone.has(content) && (attachmentAddress(image_url) || attachmentAddress(audio_url)) ? "" : content;

/** The columns that direct and group messages both store of a draft. */
export const storedDraft = ({ id, content, imageUrl, replyToId }: ChatDraft) => ({
  id,
  content: content || "[image]",
  message_type: imageUrl ? "image" : "text",
  image_url: imageUrl,
  audio_url: null,
  reply_to_id: replyToId,
});

/** How a draft is shown until its stored row is there. */
export function messageOnItsWay(draft: ChatDraft, senderId: string, recipientId = ""): DirectMessage {
  const now = rightNow().toISOString();
  return {
    ...storedDraft(draft),
    id: temporaryId(draft.id),
    sender_id: senderId,
    recipient_id: recipientId,
    read_at: null,
    delivered_at: null,
    deleted_at: null,
    edited_at: null,
    edit_count: 0,
    created_at: now,
    updated_at: now,
    reply_to: null,
  };
}
