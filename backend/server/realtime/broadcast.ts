import type { Handler } from "../backend";
import { Refusal } from "../http";
import { callerOf } from "../tokens";
import { maySend } from "./channel-rules";
import { channelsOf } from "./realtime";

interface Message {
  topic: string;
  event: string;
  payload: { senderId?: unknown } | null;
}

/** What a page sends before its join is complete comes here instead of over the socket. */
export const broadcast: Handler = async (request, backend) => {
  if (request.method !== "POST") throw new Refusal(405, "Broadcasts are posted");
  const caller = callerOf(request, backend);
  const { messages } = (await request.json().catch(() => ({}))) as { messages?: Message[] };
  if (!Array.isArray(messages)) throw new Refusal(400, "The body must hold a list of messages");
  await backend.db.as(caller, async () => {}); // refuses a session that has ended
  if (!messages.every(({ topic, payload }) => maySend(topic, caller, payload))) {
    throw new Refusal(403, "You may not send this here");
  }
  for (const { topic, event, payload } of messages) {
    channelsOf(backend).broadcast(`realtime:${topic}`, event, payload);
  }
  return new Response(null, { status: 202 });
};
