import { storedOnce } from "~/community/chat/outgoing";
import { getBackendClient } from "~/core/backend/client";
import { cutText } from "~/core/cut-text";

const longestPreview = 100;

/** The beginning of a message as the list of chats shows it. */
export const messagePreview = (text: string): string =>
  text.length > longestPreview ? `${cutText(text, longestPreview)}…` : text;

interface NewForumMessage {
  /** The row's identifier, chosen before the first try. */
  id: string;
  topicId: string;
  userId: string;
  content: string;
}

export async function sendForumMessage({ id, topicId, userId, content }: NewForumMessage): Promise<void> {
  const client = getBackendClient();
  const posts = () => client.from("forum_posts");
  await storedOnce(posts().insert({ id, topic_id: topicId, user_id: userId, content }).select("id").maybeSingle(), () =>
    posts().select("id").eq("id", id).maybeSingle(),
  );
  // The message is there; the list of chats may show the one before for a while.
  client
    .from("forum_topics")
    .update({ last_reply_at: new Date().toISOString(), last_message_preview: messagePreview(content) })
    .eq("id", topicId)
    .then(undefined, () => {});
}
