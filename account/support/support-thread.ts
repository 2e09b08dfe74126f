import { currentTime } from "~/ui/clock";
import { clockTime } from "~/ui/format/dates";

export type SupportChatRole = "user" | "assistant" | "admin" | "system";

/** What every talk begins with. */
export const greeting = "Hi! I'm the Vornacle assistant. How can I help?";

/** One entry of the support chat, kept by the page alone. */
export interface SupportChatMessage {
  id: string;
  role: SupportChatRole;
  /** Markdown from the assistant and from staff, plain text from the user. Empty while a reply is awaited. */
  content: string;
  timestamp: Date;
  /** The backend's signature for an answer of the assistant. It shows staff that the user hasn't made the answer up. */
  mark?: string;
  isError?: boolean;
  /** A reply whose words are still coming. */
  isGrowing?: boolean;
  /** Staff never got this message. */
  isUnsent?: boolean;
}

export const chatQuickPrompts = [
  { label: "My subscription", prompt: "What's my current subscription status?" },
  { label: "Recent signals", prompt: "Show me my recent saved signals" },
  { label: "Trading stats", prompt: "What's my win rate and recent trading performance?" },
  { label: "Follow a provider", prompt: "How do I follow a signal provider?" },
];

/** Whether two entries are drawn as one group. Notices always stand alone. */
const belongTogether = (one?: SupportChatMessage, next?: SupportChatMessage): boolean =>
  one !== undefined && one.role === next?.role && one.role !== "system";

export const withGroups = (messages: SupportChatMessage[]) =>
  messages.map((message, at) => ({
    message,
    isFirstInGroup: !belongTogether(messages[at - 1], message),
    isLastInGroup: !belongTogether(message, messages[at + 1]),
  }));

export function messageAge(time: Date, now = currentTime()): string {
  const minutes = Math.floor((now - time.getTime()) / 60_000);
  if (minutes < 1) return "Just now";
  return minutes < 60 ? `${minutes} min ago` : clockTime(time);
}

/**
 * Adds a message from staff at the end, but before later ones of theirs: those that were missed without a connection
 * are read afterwards.
 */
export function withOperatorMessage(
  messages: SupportChatMessage[],
  row: { id: string; content: string; created_at: string },
): SupportChatMessage[] {
  if (messages.some(({ id }) => id === row.id)) return messages;
  const timestamp = new Date(row.created_at);
  const later = messages.findIndex((one) => one.role === "admin" && one.timestamp > timestamp);
  return messages.toSpliced(later < 0 ? messages.length : later, 0, {
    id: row.id,
    role: "admin",
    content: row.content,
    timestamp,
  });
}
