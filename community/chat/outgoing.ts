import {
  type QueryClient,
  type QueryKey,
  skipToken,
  useMutation,
  useQuery,
  useQueryClient,
} from "@tanstack/react-query";
import type { Table } from "~/core/backend/database.gen";
import { readsOf } from "~/core/query/reads-of";
import { say } from "~/core/say";
import { type ChatDraft, type DirectMessage, rowIdOf } from "./chat-message";

type Row = { id: string };

/** Messages that are being sent have a key of their own, so that reading the stored ones again doesn't remove them. */
const outgoingKey = (thread: QueryKey): QueryKey => ["chat-outgoing", ...thread];
const none: never[] = [];

/** The stored messages of a thread, and after them those that are still on their way. */
export function withOutgoing<Message extends Row>(stored: Message[], outgoing: Message[]): Message[] {
  const arrived = new Set(stored.map(({ id }) => id));
  const missing = outgoing.filter((message) => !arrived.has(rowIdOf(message)));
  return missing.length > 0 ? [...stored, ...missing] : stored;
}

export function useOutgoing<Message>(thread: QueryKey): Message[] {
  const { data } = useQuery<Message[]>({
    queryKey: outgoingKey(thread),
    queryFn: skipToken,
    gcTime: Number.POSITIVE_INFINITY,
  });
  return data ?? none;
}

const change = <Message>(queries: QueryClient, key: QueryKey, next: (messages: Message[]) => Message[]) =>
  queries.setQueryData<Message[]>(key, (messages) => next(messages ?? []));

interface Sending<Message extends DirectMessage> {
  /** The key of the thread's stored messages, oldest first. */
  thread: QueryKey;
  /** How the draft looks until it is stored. */
  asMessage: (draft: ChatDraft) => Message;
  store: (draft: ChatDraft) => Promise<Message>;
  /** What the user is told when the row rules refuse the message. */
  refused: string;
  /** The table that is read again after a refusal, which shows that it has changed. */
  refutes: Table;
  /** The table that holds the messages. */
  changes: Table;
}

/**
 * Keeps a message from being sent before an earlier one that failed. The user isn't told of it as a failure of its own.
 */
class HeldBack extends Error {}

/**
 * Sends messages one after the other, and shows all of them at once. When one fails the user is told, those behind it
 * are held back, and the promises of all of them reject.
 */
export function useSendMessage<Message extends DirectMessage>(sending: Sending<Message>) {
  const queries = useQueryClient();
  const outgoing = outgoingKey(sending.thread);
  const forget = (draft: ChatDraft) =>
    change<Message>(queries, outgoing, (messages) => messages.filter((message) => rowIdOf(message) !== draft.id));

  const { mutateAsync, isPending } = useMutation({
    scope: { id: outgoing.join() },
    mutationFn: (draft: ChatDraft) => {
      const waiting = queries.getQueryData<Message[]>(outgoing) ?? [];
      if (!waiting.some((message) => rowIdOf(message) === draft.id)) throw new HeldBack();
      if (!draft.content && !draft.imageUrl) throw new Error("Empty message");
      return sending.store(draft);
    },
    onMutate: (draft) => {
      forget(draft);
      const known = queries.getQueryData<Message[]>(sending.thread);
      const message = sending.asMessage(draft);
      // With its quote the bubble has its final height from the beginning.
      message.reply_to = known?.find(({ id }) => id === draft.replyToId) ?? null;
      change<Message>(queries, outgoing, (messages) => [...messages, message]);
    },
    onSuccess: async (row, draft) => {
      // A read that began before the message was stored would remove it again.
      await queries.cancelQueries({ queryKey: sending.thread });
      change<Message>(queries, sending.thread, (stored) =>
        stored.some(({ id }) => id === row.id) ? stored : [...stored, row],
      );
      forget(draft);
    },
    onError: (error: Error & { code?: string }) => {
      if (error instanceof HeldBack) return;
      change<Message>(queries, outgoing, () => []);
      const isRefused = error.code === "42501";
      if (isRefused) void queries.invalidateQueries(readsOf(sending.refutes));
      const reason = isRefused ? sending.refused : error.message;
      say(
        "error",
        reason ? `Send failed: ${reason}` : "Send failed. Your message is still in the composer — try again.",
      );
    },
    meta: { changes: [sending.changes] },
  });
  return { send: mutateAsync, isSending: isPending };
}
