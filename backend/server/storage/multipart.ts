import { Refusal } from "../http";

/** Takes the bytes of one part, in order. */
export type Sink = (bytes: Buffer) => Promise<void> | void;

const unreadable = () => new Refusal(400, "The upload was cut off or cannot be read", "invalid_request");

/** What the headers of a part say about it. */
export interface Part {
  name: string | null;
  type: string | null;
}

function readPart(headers: string): Part {
  const [, name = null] = /^content-disposition:.*?\bname="([^"]*)"/im.exec(headers) ?? [];
  const [, type = null] = /^content-type:(.*)$/im.exec(headers) ?? [];
  return { name, type };
}

/**
 * Hands the parts of a form on while they arrive: a recording of a gigabyte never lies in memory.
 * `open` says where the bytes of each part go.
 */
export async function readMultipart(
  pieces: AsyncIterable<Uint8Array>,
  boundary: string,
  open: (part: Part) => Sink,
): Promise<void> {
  const delimiter = Buffer.from(`\r\n--${boundary}`);
  let held: Buffer = Buffer.from("\r\n"); // so that the first delimiter looks like the others
  let sink: Sink | null = () => {};
  let isComplete = false;
  for await (const piece of pieces) {
    if (isComplete) continue;
    held = Buffer.concat([held, piece]);
    for (;;) {
      if (sink) {
        const end = held.indexOf(delimiter);
        // What may be the beginning of a delimiter waits for the next piece.
        const ready = end < 0 ? Math.max(0, held.length - delimiter.length) : end;
        if (ready > 0) await sink(held.subarray(0, ready));
        held = held.subarray(end < 0 ? ready : end + delimiter.length);
        if (end < 0) break;
        sink = null;
      }
      isComplete = held.subarray(0, 2).toString("latin1") === "--";
      const end = held.indexOf("\r\n\r\n");
      if (isComplete || end < 0) break;
      sink = open(readPart(held.subarray(0, end).toString("latin1")));
      held = held.subarray(end + 4);
    }
    if (!sink && held.length > 16_384) throw unreadable();
  }
  if (!isComplete) throw unreadable();
}
