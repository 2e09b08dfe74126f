import { useEffect, useRef, useState } from "react";
import { useLocaleRouter } from "~/core/locale/navigation";
import { say } from "~/core/say";
import { useAuth } from "~/core/session/use-auth";
import { ensureMainChatTopic } from "./main-chat-topic";

/** Opens a group's conversation, which is created when somebody opens it for the first time. */
export function useOpenGroup() {
  const userId = useAuth().user?.id;
  const { push } = useLocaleRouter();
  const [opening, setOpening] = useState<string[]>([]);
  const isHere = useRef(false);
  useEffect(() => {
    isHere.current = true;
    return () => {
      isHere.current = false;
    };
  }, []);

  async function openGroup(categoryId: string): Promise<void> {
    if (!userId) return;
    setOpening((ids) => [...ids, categoryId]);
    try {
      const topicId = await ensureMainChatTopic(categoryId, userId);
      // Somebody who has gone to another page meanwhile isn't led away from it.
      if (isHere.current) push(`/forum/${topicId}`);
    } catch (error) {
      say("error", "Failed to join group", { description: (error as Error).message });
    } finally {
      setOpening((ids) => ids.filter((id) => id !== categoryId));
    }
  }
  return { openGroup, isOpening: (categoryId: string) => opening.includes(categoryId) };
}
