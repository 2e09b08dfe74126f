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
  /** The message that came back into the field: what was sent, as text, and under which identifier. */
  tried: { words: string; id: string } | null;
  /** On their way, in order. */
  leaving: ChatDraft[];
  /** Failed while something else stood in the field. They go out before it, each by itself. */
  unsent: ChatDraft[];
}

export const emptyDraft: Draft = { text: "", picture: null, tried: null, leaving: [], unsent: [] };

const wordsOf = ({ content, imageUrl, replyToId }: Omit<ChatDraft, "id">) =>
  JSON.stringify({ content, imageUrl, replyToId });

/** The messages to send, in order, and the draft while they are on their way. */
export function sendingOf(draft: Draft, replyToId: string | null): [ChatDraft[], Draft] {
  const { text, picture, tried, leaving, unsent } = draft;
  const message = { content: text.trim(), imageUrl: picture?.url ?? null, replyToId };
  // The same message again keeps its identifier: the first try may have been stored after all.
  const id = tried?.words === wordsOf(message) ? tried.id : newId();
  const written = message.content || message.imageUrl ? [{ ...message, id }] : [];
  // What came back into the field was the first to fail.
  const messages = tried ? [...written, ...unsent] : [...unsent, ...written];
  return [messages, { ...emptyDraft, leaving: [...leaving, ...messages] }];
}

export const withStored = (draft: Draft, { id }: ChatDraft): Draft => ({
  ...draft,
  leaving: draft.leaving.filter((message) => message.id !== id),
});

/** A message that wasn't sent comes back into the field, or waits beside it when something else stands there by now. */
export function withFailed(draft: Draft, message: ChatDraft): Draft {
  const { text, picture, unsent } = draft;
  const left = withStored(draft, message);
  if (text || picture || unsent.length > 0) return { ...left, unsent: [...unsent, message] };
  const { id, content, imageUrl } = message;
  const returned = imageUrl ? { url: imageUrl, name: "Photo" } : null;
  return { ...left, text: content, picture: returned, tried: { words: wordsOf(message), id } };
}

/** The draft after a reload. Nobody knows whether what was on its way has arrived. */
export const reopened = (draft: Draft): Draft => draft.leaving.reduce(withFailed, draft);
