import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";

const topics = () => getBackendClient().from("forum_topics");

async function conversationOf(categoryId: string): Promise<string | undefined> {
  const pinned = topics().select("id").eq("category_id", categoryId).eq("is_pinned", true);
  const [topic] = await rowsOf(pinned.order("created_at").limit(1));
  return topic?.id;
}

/**
 * The identifier of a group's conversation, which is its pinned topic. Whoever opens the group first creates it; when
 * two do so at once, the second insert is refused and both get the first one. When the look-up fails, nothing is
 * created.
 */
export async function ensureMainChatTopic(categoryId: string, userId: string): Promise<string> {
  const known = await conversationOf(categoryId);
  if (known) return known;
  const row = { category_id: categoryId, user_id: userId, title: "Main Chat", is_pinned: true };
  const refusal = await rowsOf(topics().insert(row)).then(
    () => null,
    (error: Error & { code?: string }) => error,
  );
  if (refusal?.code === "42501") throw new Error("Only the provider's subscribers can open this group");
  if (refusal && refusal.code !== "23505") throw refusal;
  const made = await conversationOf(categoryId);
  if (!made) throw new Error("The group has no conversation");
  return made;
}
