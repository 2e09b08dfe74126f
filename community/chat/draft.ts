import { newId } from "~/core/new-id";
import type { ChatDraft } from "./chat-message";

/** A picture that was uploaded to go with the next message. */
export interface Picture {
  url: string;
  name: string;
}

/** What is being written in a chat, and what was sent there without having arrived yet. */
export interface Draft {
  text: string;
  picture: Picture | null;
  /** The message that came back into the field because it couldn't be sent, and when. */
  returned: { message: ChatDraft; at: number } | null;
  /** Messages that are being sent, in order. */
  leaving: ChatDraft[];
  /** Messages that failed while something else was being written. They are sent before that, each by itself. */
  unsent: ChatDraft[];
}

export const emptyDraft: Draft = { text: "", picture: null, returned: null, leaving: [], unsent: [] };

/** In milliseconds. Somebody who goes on typing needs about so long to notice that a text has come back. */
const noticing = 2000;

/**
 * The draft after a change in the field. What is typed right after a message came back was meant as a new one, so the
 * two are separated.
 */
export function withText(draft: Draft, text: string, now = Date.now()): Draft {
  const { returned, unsent } = draft;
  const isShortened = draft.text.startsWith(text);
  if (!returned || isShortened || now - returned.at > noticing) return { ...draft, text };
  const written = text.startsWith(draft.text) ? text.slice(draft.text.length) : text;
  return { ...draft, text: written, picture: null, returned: null, unsent: [returned.message, ...unsent] };
}

const isSame = (one: ChatDraft, other: Omit<ChatDraft, "id">): boolean =>
  one.content === other.content && one.imageUrl === other.imageUrl && one.replyToId === other.replyToId;

/** The messages to send, in order, and the draft while they are on their way. */
export function sendingOf(draft: Draft, replyToId: string | null): [ChatDraft[], Draft] {
  const { text, picture, returned, leaving, unsent } = draft;
  const message = { content: text.trim(), imageUrl: picture?.url ?? null, replyToId };
  // An unchanged message keeps its identifier, since the first try may have been stored after all.
  const id = returned && isSame(returned.message, message) ? returned.message.id : newId();
  const written = message.content || message.imageUrl ? [{ ...message, id }] : [];
  // The message that came back into the field was the first to fail, so it goes first.
  const messages = returned ? [...written, ...unsent] : [...unsent, ...written];
  return [messages, { ...emptyDraft, leaving: [...leaving, ...messages] }];
}

export const withStored = (draft: Draft, { id }: ChatDraft): Draft => ({
  ...draft,
  leaving: draft.leaving.filter((message) => message.id !== id),
});

/**
 * A message that couldn't be sent comes back into the field, or waits beside it if something else has been written
 * there.
 */
export function withFailed(draft: Draft, message: ChatDraft, at = Date.now()): Draft {
  const { text, picture, unsent } = draft;
  const left = withStored(draft, message);
  if (text || picture || unsent.length > 0) return { ...left, unsent: [...unsent, message] };
  const { content, imageUrl } = message;
  return {
    ...left,
    text: content,
    picture: imageUrl ? { url: imageUrl, name: "Photo" } : null,
    returned: { message, at },
  };
}

/**
 * The draft after a reload. Nobody knows whether the messages that were being sent have arrived, so they count as
 * failed.
 */
export const reopened = (draft: Draft): Draft =>
  draft.leaving.reduce((now, message) => withFailed(now, message, 0), draft);
