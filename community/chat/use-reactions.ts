import { keepPreviousData, skipToken, useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { allRowsInLots, rowsOf } from "~/core/backend/rows";
import { useLiveRows } from "~/core/backend/use-live-rows";
import { useAuth } from "~/core/session/use-auth";
import { isOnItsWay } from "./chat-message";
import { groupReactions, type Reaction, type ReactionSummary } from "./reactions";

const none: { rows: Reaction[]; grouped: Record<string, ReactionSummary[]> } = { rows: [], grouped: {} };

const kinds = {
  direct: { table: "message_reactions", key: "message-reactions", channel: "reactions" },
  group: { table: "chat_group_message_reactions", key: "group-reactions", channel: "group-reactions" },
} as const;

/** The oldest come first, so that equally frequent reactions don't change places. */
const readReactions = (table: (typeof kinds)[keyof typeof kinds]["table"], ids: string[]): Promise<Reaction[]> =>
  allRowsInLots(ids, (some, from, to) =>
    getBackendClient().from(table).select("*").in("message_id", some).order("created_at").order("id").range(from, to),
  );

interface Toggle {
  messageId: string;
  emoji: string;
}

/** The reactions to the messages on the screen, kept current, and a way to add or take back one's own. */
export function useReactions(kind: keyof typeof kinds, messages: { id: string }[]) {
  const { table, key, channel } = kinds[kind];
  const userId = useAuth().user?.id;
  const queries = useQueryClient();
  const ids = messages
    .filter((message) => !isOnItsWay(message))
    .map(({ id }) => id)
    .sort();
  const queryKey = [key, ids];
  const isWanted = userId !== undefined && ids.length > 0;
  // This includes the reactions to earlier lists of messages: while a thread is read again, its newest message can be
  // missing for a moment.
  const refresh = (refetchType: "active" | "none" = "active") =>
    void queries.invalidateQueries({ queryKey: [key], refetchType });
  const rows = () => getBackendClient().from(table);

  const { data: shown = none } = useQuery({
    queryKey,
    meta: { shows: [table] },
    queryFn: isWanted ? () => readReactions(table, ids) : skipToken,
    select: (reactions: Reaction[]) => ({ rows: reactions, grouped: groupReactions(reactions, userId) }),
    staleTime: 5000,
    // Every new message changes the key. The known reactions stay until those for the new list are read.
    placeholderData: keepPreviousData,
  });

  useLiveRows(isWanted ? `${channel}:${userId}` : null, [{ table }], {
    perMount: true,
    onChange: ({ new: now, old }) => {
      // When a reaction is taken back, only `old` is filled.
      refresh(ids.includes(String(now.message_id ?? old.message_id)) ? "active" : "none");
    },
    onSubscribed: () => refresh(),
  });

  const toggle = useMutation({
    mutationFn: async ({ messageId, emoji }: Toggle) => {
      if (!userId) throw new Error("Not signed in");
      const own = shown.rows.find(
        (one) => one.message_id === messageId && one.user_id === userId && one.emoji === emoji,
      );
      await rowsOf(
        own ? rows().delete().eq("id", own.id) : rows().insert({ message_id: messageId, user_id: userId, emoji }),
      );
    },
    meta: { changes: [table], failed: "Couldn't save your reaction", reason: "unsaid" },
  });
  return {
    grouped: shown.grouped,
    toggleReaction: (messageId: string, emoji: string) => toggle.mutate({ messageId, emoji }),
  };
}
