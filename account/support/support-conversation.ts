/*
 * Holds the state of one support talk outside React and tells its watchers of each change. A
 * message goes to the assistant until a transferId exists, and to staff from then on. The
 * assistant's reply grows inside an entry that was added empty; if it contains the hand-over
 * marker, a representative is asked for before the answer counts as finished. All changes pass
 * through change, which replaces the state object.
 */
import { getBackendClient } from "~/core/backend/client";
import { storedOnce } from "~/core/backend/stored-once";
import { newId } from "~/core/new-id";
import { say } from "~/core/say";
import { requestHumanHandoff, streamAssistantReply } from "./assistant-calls";
import { greeting, type SupportChatMessage, type SupportChatRole, withOperatorMessage } from "./support-thread";

const handOverMarker = "[TRANSFER_TO_ADMIN]";

export interface ConversationState {
  messages: SupportChatMessage[];
  /** Whether an answer of the assistant, or the hand-over to staff after it, is being waited for. */
  isSending: boolean;
  /** Whether the talk is with staff, or about to be. */
  isTransferred: boolean;
  /** The identifier of the talk between the user and staff. */
  transferId: string | null;
}

const welcome = (): SupportChatMessage => ({
  id: "welcome",
  role: "assistant",
  content: greeting,
  timestamp: new Date(),
});

/**
 * Shared by all talks of the page, so identifiers don't repeat from one talk to the next either.
 */
let lastId = 0;
/** The present time, but never the same twice. */
function timeId(): string {
  // Two messages within millisecond 1000 get 1000 and then max(1000, 1001) = 1001. A clock that is
  // set back can't repeat a number either.
  lastId = Math.max(Date.now(), lastId + 1);
  return String(lastId);
}

/**
 * One talk with the assistant and then, perhaps, with staff. A new talk is a new object, so nothing that still comes for an
 * old one can get into it.
 */
export class SupportConversation {
  private state: ConversationState = {
    messages: [welcome()],
    isSending: false,
    isTransferred: false,
    transferId: null,
  };
  private readonly watchers = new Set<() => void>();

  /**
   * Gives the same object until something changes, as a store read by React's useSyncExternalStore
   * must. Being arrow functions, read and watch can be passed on without losing their this.
   */
  read = (): ConversationState => this.state;

  watch = (changed: () => void): (() => void) => {
    this.watchers.add(changed);
    return () => this.watchers.delete(changed);
  };

  /** False when the text wasn't taken, and has to stay in its field. */
  sendChatMessage(typed: string, userId: string | undefined): boolean {
    const text = typed.trim();
    const { messages, isSending, transferId } = this.state;
    // Blank text is refused before the sign-in check, so it adds no notice to the log. A second
    // question has to wait until the assistant's answer is over.
    if (!text || isSending) return false;
    if (!userId) {
      this.add("system", "Please sign in to use live chat support.");
      return false;
    }
    // The messages read above don't contain this entry, because add makes a new array. That is why
    // answer gets the question separately and puts it at the end itself.
    const question = this.add("user", text);
    if (transferId) void this.sendToOperator(transferId, userId, question);
    else void this.answer(messages, question);
    // True means taken, not delivered. Both ways go on in the background and show their own
    // failures in the log.
    return true;
  }

  addFromOperator = (row: { id: string; content: string; created_at: string }): void =>
    this.change({ messages: withOperatorMessage(this.state.messages, row) });

  private async answer(before: SupportChatMessage[], question: SupportChatMessage): Promise<void> {
    this.change({ isSending: true });
    // An empty entry that is growing appears as typing dots. Its id is kept, since all later steps
    // revise this same entry.
    const { id } = this.add("assistant", "", { isGrowing: true });
    // System notices are for the reader alone and aren't sent to the assistant.
    const history = [...before, question]
      .filter(({ role }) => role !== "system")
      .map(({ role, content }) => ({ role, content }));
    try {
      // Revising replaces the content, so the callback has to give the whole text so far and not
      // just the new piece.
      const { text, mark } = await streamAssistantReply(history, (content) => this.revise(id, { content }));
      // A reply of nothing but blanks is treated as a failure, and the catch below turns the entry
      // into an error.
      if (!text.trim()) throw new Error("The assistant had no answer. Please ask again.");
      this.revise(id, { mark });
      // Awaited, so that isSending stays true during the hand-over and its failure reaches the
      // catch below.
      if (text.includes(handOverMarker)) await this.handOver(id, [...before, question]);
    } catch (error) {
      const content = (error instanceof Error && error.message) || "Unknown error";
      console.error("Chat error:", content);
      this.revise(id, { content, isError: true });
      this.tell("error", content);
    } finally {
      // Runs after failures as well. Without it the composer would stay disabled and the reply
      // would go on counting as unfinished.
      this.revise(id, { isGrowing: false });
      this.change({ isSending: false });
    }
  }

  /**
   * Shows the change to staff at once but sets transferId only when there is one, and that is what
   * sends later messages to staff. If no identifier comes back, isTransferred is taken back, and
   * the error thrown makes answer replace the "connecting" text in the same entry.
   */
  private async handOver(replyId: string, history: SupportChatMessage[]): Promise<void> {
    this.change({ isTransferred: true });
    this.revise(replyId, {
      content: "I'm connecting you with a live representative now. Please stay in the chat.",
      isGrowing: false,
    });
    const transferId = await requestHumanHandoff(history);
    if (!transferId) {
      this.change({ isTransferred: false });
      throw new Error("We couldn't reach a live representative. Please ask for one again.");
    }
    this.change({ transferId });
    setTimeout(() => this.add("system", "Transferred to live support"), 500);
    this.tell("success", "Connected to a live representative");
  }

  private async sendToOperator(transferId: string, userId: string, { id: entry, content }: SupportChatMessage) {
    const rows = () => getBackendClient().from("live_chat_messages");
    // The identifier is made here and not by the database, so that the look-up below can ask for
    // the very row that the insert was to write.
    const row = { id: newId(), transfer_id: transferId, sender_id: userId, sender_type: "user" as const, content };
    try {
      await storedOnce(rows().insert(row).select("id").maybeSingle(), () =>
        rows().select("id").eq("id", row.id).maybeSingle(),
      );
    } catch (error) {
      console.error("Error sending message to admin:", error);
      // The text stays in the log, marked as not sent. As isSending isn't touched on this way, the
      // user can go on writing meanwhile.
      this.revise(entry, { isUnsent: true });
      this.tell("error", "Your message wasn't sent. Please try again.");
    }
  }

  private add(role: SupportChatRole, content: string, more?: Partial<SupportChatMessage>): SupportChatMessage {
    const id = role === "system" ? `sys-${timeId()}` : timeId();
    const message = { id, role, content, timestamp: new Date(), ...more };
    this.change({ messages: [...this.state.messages, message] });
    return message;
  }

  private revise(id: string, changes: Partial<SupportChatMessage>): void {
    // Only the entry with this id becomes a new object; the others keep their identity. An unknown
    // id alters no message, but the watchers are still called.
    this.change({ messages: this.state.messages.map((one) => (one.id === id ? { ...one, ...changes } : one)) });
  }

  private change(changes: Partial<ConversationState>): void {
    // The new state is in place before the watchers are called, so one that calls read gets it.
    this.state = { ...this.state, ...changes };
    for (const changed of this.watchers) changed();
  }

  /** Says nothing about a talk that is no longer on the screen. */
  private tell(kind: "success" | "error", text: string): void {
    if (this.watchers.size > 0) say(kind, text, { duration: kind === "error" ? 8000 : undefined });
  }
}
