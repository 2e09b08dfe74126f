import { open, rm } from "node:fs/promises";
import { Refusal } from "../http";
import type { Bucket, PlaceFound } from "./buckets";
import { readMultipart, type Sink } from "./multipart";
import { refuseHugePicture } from "./picture-size";
import { startSeal } from "./seal";

export interface Received {
  type: string;
  size: number;
  cacheSeconds: number;
}

const essence = (type: string | null) => type?.split(";")[0]?.trim().toLowerCase() || "application/octet-stream";

/** The type goes into a header of every later answer. */
const isMediaType = (type: string) => /^[\w!#$&^.+-]{1,127}\/[\w!#$&^.+-]{1,127}$/.test(type);

const secondsIn = (text: string) => Number(/\d{1,8}/.exec(text)?.[0] ?? 3600);

/**
 * Writes an upload to a new file as it arrives, and removes it again when the bucket doesn't take it.
 * The bytes come as a form with one file, or bare. With a key they are sealed before they reach the disk.
 */
export async function receiveFile(
  { headers }: Request,
  pieces: AsyncIterable<Uint8Array>,
  bucket: Required<Pick<Bucket, "types" | "mostBytes">> & Pick<PlaceFound, "isPersonal">,
  target: string,
  key: Buffer | null,
): Promise<Received> {
  const { types, mostBytes, isPersonal } = bucket;
  const file = await open(target, "wx", 0o600);
  const received = { type: "", size: 0, cacheSeconds: 3600 };
  const seal = key && startSeal(key);

  const fileOf = (type: string): Sink => {
    if (received.type) throw new Refusal(400, "Upload one file at a time", "invalid_request");
    // A few lines of SVG can keep the browser of everybody who sees them busy for good.
    if (!isMediaType(type) || !types.test(type) || (isPersonal && type === "image/svg+xml")) {
      throw new Refusal(415, `Files of the type ${type} are not accepted here`, "invalid_mime_type");
    }
    received.type = type;
    const look = refuseHugePicture();
    return async (bytes) => {
      look(bytes);
      received.size += bytes.length;
      if (received.size > mostBytes) {
        throw new Refusal(413, `The file is larger than ${Math.floor(mostBytes / 1_048_576)} MB`, "too_large");
      }
      await file.appendFile(seal ? seal.add(bytes) : bytes);
    };
  };

  try {
    if (seal) await file.appendFile(seal.head);
    const type = headers.get("content-type") ?? "";
    const boundary = /^multipart\/form-data;.*boundary="?([^";]{1,70})"?/i.exec(type)?.[1];
    if (boundary) {
      await readMultipart(pieces, boundary, ({ name, type }) => {
        if (name === "") return fileOf(essence(type));
        return (bytes) => {
          if (name === "cacheControl") received.cacheSeconds = secondsIn(bytes.toString("latin1"));
        };
      });
      if (!received.type) throw new Refusal(400, "The upload holds no file", "invalid_request");
    } else {
      received.cacheSeconds = secondsIn(headers.get("cache-control") ?? "");
      const write = fileOf(essence(type));
      for await (const piece of pieces) await write(Buffer.from(piece));
    }
    if (seal) await file.appendFile(seal.end());
    await file.close();
    return received;
  } catch (error) {
    await file.close();
    await rm(target, { force: true });
    throw error;
  }
}
