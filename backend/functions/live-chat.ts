import { Readable } from "node:stream";
import type { ReadableStream as NodeStream } from "node:stream/web";
import { setTimeout as pause } from "node:timers/promises";
import { z } from "zod";
import type { Handler } from "../server/backend";
import { Refusal } from "../server/http";
import { jsonBody } from "../server/json-body";
import { signedInUser } from "../server/signed-in-user";
import { markOf } from "./answer-marks";
import { answerTo } from "./assistant-answers";

const conversation = z.object({
  messages: z
    .array(z.object({ role: z.enum(["user", "assistant"]), content: z.string() }))
    .refine((messages) => messages.at(-1)?.role === "user", "There is no question to answer"),
});

/**
 * Characters of a question that are searched for its topic: to search a text of any length would keep everybody
 * waiting.
 */
const mostRead = 2000;

/** Milliseconds between two pieces of an answer. */
const pace = 12;

/**
 * The text by which the page knows that staff are wanted. It comes in two pieces, as a language model may well send it.
 */
const transfer = ["[TRANSFER_", "TO_ADMIN]"];

/** Cuts an answer into pieces of up to three words, with their blanks and line breaks. */
const piecesOf = (answer: string): string[] => answer.match(/(?:\s*\S+){1,3}\s*/g) ?? [];

async function* eventsOf(pieces: string[], mark: string) {
  const event = (data: unknown) => `data: ${JSON.stringify(data)}\n\n`;
  for (const text of pieces) {
    yield event({ type: "content_block_delta", delta: { type: "text_delta", text } });
    await pause(pace);
  }
  yield event({ type: "message_stop", mark });
}

/** The assistant of the support chat. Its answers are fixed and filled with the caller's own figures. */
export const liveChat: Handler = async (request, backend) => {
  const user = await signedInUser(request, backend);
  const { messages } = await jsonBody(request, conversation);
  const asked = messages.at(-1)?.content ?? "";
  const question = asked.trim().slice(0, mostRead);
  if (question.toLowerCase() === "error") throw new Refusal(500, "The assistant can't answer right now. Try again.");

  const pieces = /\bhuman\b/i.test(question)
    ? ["I'll get somebody ", "from our team. ", ...transfer]
    : piecesOf(await backend.db.as(user, (sql) => answerTo(question, sql)));
  const mark = markOf(backend.tokens, { userId: user.id, question: asked, answer: pieces.join("") });
  const events = Readable.toWeb(Readable.from(eventsOf(pieces, mark))) as NodeStream<Uint8Array>;
  return new Response(events as ReadableStream<Uint8Array>, {
    headers: { "content-type": "text/event-stream", "cache-control": "no-cache" },
  });
};
