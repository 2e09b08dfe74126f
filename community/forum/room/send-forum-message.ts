/*
 * Stores a forum message under an id that the caller has chosen, and gives `storedOnce` a second
 * request that looks for the row by that same id.
 */
import { getBackendClient } from "~/core/backend/client";
import { storedOnce } from "~/core/backend/stored-once";

interface NewForumMessage {
  /** The row's identifier, chosen before the first try. */
  id: string;
  topicId: string;
  userId: string;
  content: string;
}

export async function sendForumMessage({ id, topicId, userId, content }: NewForumMessage): Promise<void> {
  // Starts a new request on each call, because the insert and the lookup are separate queries.
  const posts = () => getBackendClient().from("forum_posts");
  await storedOnce(posts().insert({ id, topic_id: topicId, user_id: userId, content }).select("id").maybeSingle(), () =>
    posts().select("id").eq("id", id).maybeSingle(),
  );
}
