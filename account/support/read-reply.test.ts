/*
 * Feeds readReply with made-up event streams and compares the text it returns, and the last text
 * it reported, with the expected reply. A further test lets a stream fall silent under a fake
 * clock.
 */
import { expect, it, vi } from "vitest";
import { readReply } from "./read-reply";

const delta = (text: string) =>
  `data: ${JSON.stringify({ type: "content_block_delta", delta: { type: "text_delta", text } })}`;
const stop = 'data: {"type":"message_stop"}';

/** The same stream, cut into pieces of so many bytes. */
function cut(text: string, size: number): ReadableStream<Uint8Array> {
  const bytes = new TextEncoder().encode(text);
  return new ReadableStream({
    start(stream) {
      for (let from = 0; from < bytes.length; from += size) stream.enqueue(bytes.slice(from, from + size));
      stream.close();
    },
  });
}

it.each([
  ["line ends of either kind", `${delta("Hel")}\r\n\r\n${delta("lo")}\n\n${stop}\n`, "Hello"],
  ["characters of several bytes", `${delta("5 € 🙂")}\n${stop}\n`, "5 € 🙂"],
  [
    "nothing but text deltas",
    `: ping\nevent: x\n\n${delta("")}\ndata: null\ndata: {"type":"ping"}\n${delta("a")}\n`,
    "a",
  ],
  ["no data without its blank", `${delta("no").replace("data: ", "data:")}\n${delta("yes")}\n`, "yes"],
  ["nothing after the end", `${delta("a")}\n${stop}\n${delta("b")}\n`, "a"],
  ["nothing after a broken event", `${delta("a")}\ndata: {"type\n${delta("b")}\n`, "a"],
  ["no unfinished line", `${delta("a")}\n${delta("b")}`, "a"],
  ["no text at all", `${stop}\n`, ""],
])("reads %s, however the stream is cut", async (_, stream, reply) => {
  // The reply mustn't depend on where the network cuts. Pieces of one byte split "€", which has
  // three, and "🙂", which has four; 10,000 holds each of these streams whole.
  for (const size of [1, 7, 10_000]) {
    const grown: string[] = [];
    expect((await readReply(cut(stream, size), (text) => grown.push(text))).text).toBe(reply);
    // Without any text onGrowth isn't called, so nothing has grown and "" stands in.
    expect(grown.at(-1) ?? "").toBe(reply);
  }
});

it("gives up a stream that has fallen silent", async () => {
  vi.useFakeTimers();
  const isLeft = vi.fn();
  const stream = new ReadableStream<Uint8Array>({
    start: (controller) => controller.enqueue(new TextEncoder().encode(`${delta("Half an ans")}\n`)),
    cancel: isLeft,
  });
  // The expectation is attached before the clock moves. Otherwise the promise would be rejected
  // while nobody handles it, which Vitest reports as an error.
  const reply = expect(readReply(stream, () => {})).rejects.toThrow();
  await vi.advanceTimersByTimeAsync(120_000);
  await reply;
  // Failing isn't enough: the reader must also cancel the stream, so that its source can stop.
  expect(isLeft).toHaveBeenCalled();
  vi.useRealTimers();
});
