import { accessToken } from "~/core/backend/access-token";
import { answerOf, noAnswer } from "~/core/backend/answer-of";
import { storedSession } from "~/core/backend/session-store";
import { backendUrl } from "~/core/settings";
import { type Reply, readReply } from "./read-reply";
import type { SupportChatMessage, SupportChatRole } from "./support-thread";

/** Null for whoever is signed out. */
async function ownToken(): Promise<string | null> {
  const token = await accessToken();
  return storedSession() && token;
}

/**
 * The client package can't read an answer while it is still coming, so both functions of the chat are called without
 * it.
 */
const call = (name: string, token: string, body: unknown): Promise<Response> =>
  answerOf(`${backendUrl}/functions/v1/${name}`, {
    method: "POST",
    headers: { "Content-Type": "application/json", Authorization: `Bearer ${token}` },
    body: JSON.stringify(body),
  });

/** Asks the assistant. `onGrowth` gets the reply so far each time that more of it has come. */
export async function streamAssistantReply(
  history: { role: SupportChatRole; content: string }[],
  onGrowth: (reply: string) => void,
): Promise<Reply> {
  const token = await ownToken();
  if (!token) throw new Error("Please sign in to use live chat support");
  const answer = await call("live-chat", token, { messages: history });
  if (!answer.ok) {
    const refusal = await answer.json().catch(() => null);
    throw new Error(refusal?.error || "Failed to get response");
  }
  if (!answer.body) throw new Error("No response body");
  return readReply(answer.body, onGrowth).catch(() => {
    throw new Error(noAnswer);
  });
}

/**
 * Asks for somebody from the team. Returns the identifier of the talk with them, or null when that failed, and logs
 * why.
 */
export async function requestHumanHandoff(messages: SupportChatMessage[]): Promise<string | null> {
  const token = await ownToken();
  if (!token) {
    console.error("No session token for transfer request");
    return null;
  }
  const chatHistory = messages.map(({ role, content, timestamp, mark }) => ({ role, content, timestamp, mark }));
  try {
    const answer = await call("support-transfer", token, { chatHistory });
    if (answer.ok) return (await answer.json()).transferId || null;
    const reason = await answer.text().catch(() => "");
    console.error(`Failed to notify admins: ${answer.status} ${answer.statusText}`, reason);
  } catch (error) {
    console.error("Error notifying admins:", error);
  }
  return null;
}
