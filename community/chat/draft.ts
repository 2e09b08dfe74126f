import { newId } from "~/core/new-id";
import type { ChatDraft } from "./chat-message";

/** A picture that was uploaded to go with the next message. */
export interface Picture {
  url: string;
  name: string;
}

/** What is being written in a chat. */
export interface Draft {
  text: string;
  picture: Picture | null;
  /** The beginning of the text that is on its way, until it is changed. */
  leaving: string;
  /** The latest try that hasn't succeeded: what was sent, as text, and under which identifier. */
  tried: { words: string; id: string } | null;
}

export const emptyDraft: Draft = { text: "", picture: null, leaving: "", tried: null };

export const withText = (draft: Draft, text: string): Draft => ({
  ...draft,
  text,
  leaving: text.startsWith(draft.leaving) ? draft.leaving : "",
});

/** The message to send, and the draft while it is on its way. */
export function sendingOf(draft: Draft, replyToId: string | null): [ChatDraft, Draft] {
  const { text, picture, tried } = draft;
  const message = { content: text.trim(), imageUrl: picture?.url ?? null, replyToId };
  // The same message again keeps its identifier: the first try may have been stored after all.
  const words = JSON.stringify(message);
  const id = tried?.words === words ? tried.id : newId();
  return [
    { ...message, id },
    { ...draft, leaving: text, tried: { words, id } },
  ];
}

/** Only what was sent leaves the draft. What was written meanwhile stays, and so does a text that was written anew. */
export const withoutSent = ({ text, picture, leaving }: Draft, { imageUrl }: ChatDraft): Draft => ({
  ...emptyDraft,
  text: leaving ? text.slice(leaving.length).trimStart() : text,
  picture: picture?.url === imageUrl ? null : picture,
});
