import { z } from "zod";
import { bounds } from "../bounds";
import { refuseTooDeep } from "../nesting";

/** What travels over the socket: a list of five in text frames. */
export interface Frame {
  joinRef: string | null;
  ref: string | null;
  topic: string;
  event: string;
  payload: unknown;
}

/** Each channel keeps its names for as long as its page is open. */
export const shortText = z.string().max(bounds.nameLength);

const reference = shortText.nullable().default(null);
const head = z.object({ joinRef: reference, ref: reference, topic: shortText, event: shortText });

function readJson(text: string) {
  refuseTooDeep(text);
  return JSON.parse(text);
}

/** The client packs a broadcast into bytes: the kind, five lengths, a mark for JSON, the five texts, the payload. */
function readBroadcast(frame: Buffer): Frame {
  const [kind, joinRef = 0, ref = 0, topic = 0, event = 0, meta = 0, isJson] = frame;
  if (kind !== 3 || !isJson) throw new SyntaxError("Only broadcasts with a JSON payload come as bytes");
  let at = 7;
  const text = (length: number) => {
    at += length;
    return frame.toString("latin1", at - length, at);
  };
  const head = { joinRef: text(joinRef), ref: text(ref), topic: text(topic) };
  const name = text(event);
  const payload = readJson(frame.toString("utf8", at + meta));
  return { ...head, event: "broadcast", payload: { type: "broadcast", event: name, payload } };
}

export function readFrame(data: Buffer, isBinary: boolean): Frame {
  if (isBinary) return readBroadcast(data);
  const [joinRef, ref, topic, event, payload] = readJson(data.toString("utf8"));
  return { ...head.parse({ joinRef, ref, topic, event }), payload: payload ?? {} };
}

/** Heads a frame that doesn't belong to one join. */
export const toAll = { joinRef: null, ref: null };

/** A change of a row, which is written once for all pages that hear of it. */
export const writeChange = (topic: string, wishes: number[], change: string): string =>
  `[null,null,${JSON.stringify(topic)},"postgres_changes",{"ids":[${wishes}],"data":${change}}]`;

export const writeFrame = ({ joinRef, ref, topic, event, payload }: Frame): string =>
  JSON.stringify([joinRef, ref, topic, event, payload]);
