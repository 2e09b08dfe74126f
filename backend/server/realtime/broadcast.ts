/*
 * Takes broadcasts over HTTP and hands them to the members of the open channels. Token, shape,
 * session, loudness and topic rules are all checked before the first message goes out.
 */
import { z } from "zod";
import type { Handler } from "../backend";
import { Refusal } from "../http";
import { jsonBody } from "../json-body";
import { callerOf } from "../tokens";
import { refuseTooLoud, whoIs } from "../too-many";
import { maySend } from "./channel-rules";
import { broadcastRequest } from "./requests";

const posted = z.object({ messages: z.array(broadcastRequest.extend({ topic: z.string() })) });

/** What a page sends before its join is complete comes here instead of over the socket. */
export const broadcast: Handler = async (request, backend) => {
  if (request.method !== "POST") throw new Refusal(405, "Broadcasts are posted");
  const caller = callerOf(request, backend);
  const { messages } = await jsonBody(request, posted);
  await backend.db.as(caller, async () => {}); // refuses a session that has ended
  refuseTooLoud(whoIs(request, caller) ?? "", ...messages.map((message) => JSON.stringify(message).length));
  // One forbidden message refuses the whole list: checked inside the loop below, those before it
  // would already be sent.
  if (!messages.every(({ topic, payload }) => maySend(topic, caller, payload))) {
    throw new Refusal(403, "You may not send this here");
  }
  for (const { topic, event, payload } of messages) {
    // Without a sender given, a member hears it even if its `hearsItself` is false.
    backend.shared.channels.broadcast(`realtime:${topic}`, event, payload);
  }
  return new Response(null, { status: 202 });
};
