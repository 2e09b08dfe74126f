import { inTime } from "~/core/backend/answer-of";

interface ReplyEvent {
  type?: string;
  /** Only the last event has it. */
  mark?: unknown;
  delta?: { type?: string; text?: unknown };
}

/** What a line of the stream says: nothing, an event, or something that can't be read. */
function eventIn(line: string): ReplyEvent | null | "unreadable" {
  if (!line.startsWith("data: ")) return null;
  const payload = line.slice("data: ".length).trim();
  if (!payload) return null;
  try {
    return JSON.parse(payload);
  } catch {
    return "unreadable";
  }
}

type Reader = ReadableStreamDefaultReader<Uint8Array>;

export interface Reply {
  text: string;
  /** The backend's signature for its answer, by which it can tell it from one that was made up. */
  mark?: string;
}

/** Reads a reply that comes as a stream of events, and tells its whole text each time that it has grown. */
export async function readReply(body: ReadableStream<Uint8Array>, onGrowth: (reply: string) => void): Promise<Reply> {
  const reader = body.getReader();
  return readEvents(reader, onGrowth).finally(() => void reader.cancel().catch(() => {}));
}

async function readEvents(reader: Reader, onGrowth: (reply: string) => void): Promise<Reply> {
  const decoder = new TextDecoder();
  let [rest, reply, isReadable] = ["", "", true];
  for (;;) {
    const { done, value } = await inTime(reader.read());
    if (done) return { text: reply };
    if (!isReadable) continue;
    rest += decoder.decode(value, { stream: true });
    const lines = rest.split("\n");
    rest = lines.pop() ?? "";
    for (const line of lines) {
      const event = eventIn(line);
      if (event === "unreadable") {
        isReadable = false;
        break;
      }
      if (event?.type === "message_stop") {
        return typeof event.mark === "string" ? { text: reply, mark: event.mark } : { text: reply };
      }
      const text = event?.type === "content_block_delta" && event.delta?.type === "text_delta" && event.delta.text;
      if (typeof text !== "string" || !text) continue;
      reply += text;
      onGrowth(reply);
    }
  }
}
