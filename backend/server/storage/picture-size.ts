import { Refusal } from "../http";

/**
 * The best phones take pictures of so many pixels. Each takes four bytes in the browser of everybody who sees the
 * picture.
 */
const mostPixels = 50_000_000;

/**
 * A picture has a few parts before its size. A file with thousands is refused, since reading them would keep others
 * waiting.
 */
const mostSteps = 10_000;

type Size = [width: number, height: number];
/**
 * Reads the size of a picture from the beginning of a file: yields how many bytes to skip and how many to hand over
 * then. Ends with null if browsers don't draw the file, and with "unclear" if one of them may.
 */
type Reading = Generator<[skip: number, take: number], Size | null | "unclear", Buffer>;

function* sizeOfJpeg(): Reading {
  for (let skip = 0; ; ) {
    const [sign, first = 0] = yield [skip, 2];
    if (sign !== 0xff) return "unclear";
    let marker = first;
    while (marker === 0xff) [marker = 0] = yield [0, 1];
    const length = (yield [0, 2]).readUInt16BE();
    if (marker >= 0xc0 && marker <= 0xcf && ![0xc4, 0xc8, 0xcc].includes(marker)) {
      const frame = yield [1, 4];
      return [frame.readUInt16BE(2), frame.readUInt16BE()];
    }
    if (length < 2) return "unclear";
    skip = length - 2;
  }
}

/** The size of a GIF, which browsers enlarge if its first picture is larger. */
function* sizeOfGif(head: Buffer): Reading {
  const [width, height, flags] = [head.readUInt16LE(6), head.readUInt16LE(8), head.readUInt8(10)];
  let skip = 1 + (flags & 0x80 ? 3 * 2 ** ((flags & 7) + 1) : 0);
  for (;;) {
    const [kind] = yield [skip, 1];
    if (kind === 0x2c) {
      const frame = yield [0, 8];
      const end = (at: number) => frame.readUInt16LE(at) + frame.readUInt16LE(at + 4);
      return [Math.max(width, end(0)), Math.max(height, end(2))];
    }
    if (kind !== 0x21) return [width, height];
    let [length = 0] = yield [1, 1];
    while (length > 0) [length = 0] = yield [length, 1];
    skip = 0;
  }
}

function* sizeOfWebp(): Reading {
  const part = yield [0, 18];
  const kind = part.toString("latin1", 0, 4);
  if (kind === "VP8X") return [part.readUIntLE(12, 3) + 1, part.readUIntLE(15, 3) + 1];
  if (kind === "VP8 ") return [part.readUInt16LE(14) & 0x3fff, part.readUInt16LE(16) & 0x3fff];
  const bits = part.readUInt32LE(9);
  return kind === "VP8L" ? [(bits & 0x3fff) + 1, ((bits >>> 14) & 0x3fff) + 1] : "unclear";
}

/** AVIF and HEIC lie in boxes, as videos do. The largest size in them is that of the whole picture. */
function* sizeInBoxes(head: Buffer): Reading {
  const others = yield [0, Math.max(0, Math.min(head.readUInt32BE(), 1024) - head.length)];
  const kinds = head.toString("latin1", 8) + others.toString("latin1");
  if (/avis|hevc|msf1|mif3/.test(kinds)) return "unclear"; // moving and tiny ones have theirs elsewhere
  if (!/avif|heic|heix|mif1/.test(kinds)) return null;
  for (let skip = 0; ; ) {
    const box = yield [skip, 8];
    let size = box.readUInt32BE() - 8;
    if (size === -7) size = Number((yield [0, 8]).readBigUInt64BE()) - 16;
    if (size < 0) return null;
    if (box.toString("latin1", 4) === "meta") {
      if (size > 65_536) return "unclear";
      const text = (yield [0, size]).toString("latin1");
      const sizes = [...text.matchAll(/ispe.{4}(.{8})/gs)].map(([, size = ""]): Size => {
        const bytes = Buffer.from(size, "latin1");
        return [bytes.readUInt32BE(), bytes.readUInt32BE(4)];
      });
      return sizes.sort(([a, b], [c, d]) => c * d - a * b)[0] ?? null;
    }
    skip = size;
  }
}

/** TIFF, JPEG XL and JPEG 2000, which only some browsers draw. */
const others = ["II*\0", "MM\0*", "\xff\x0a", "\0\0\0\x0cJXL ", "\0\0\0\x0cjP ", "\xff\x4f\xff\x51"];

/** Tells the kind of picture by its first bytes, as browsers do, and not by the type that the upload names. */
function* sizeOfPicture(): Reading {
  const start = yield [0, 2];
  if (start.readUInt16BE() === 0xffd8) return yield* sizeOfJpeg();
  const head = Buffer.concat([start, yield [0, 10]]);
  const text = head.toString("latin1");
  if (text.startsWith("\x89PNG\r\n\x1a\n")) {
    const size = yield [4, 8];
    return [size.readUInt32BE(), size.readUInt32BE(4)];
  }
  if (/^GIF8[79]a/.test(text)) return yield* sizeOfGif(head);
  if (/^RIFF.{4}WEBP/s.test(text)) return yield* sizeOfWebp();
  if (/^.{4}ftyp/s.test(text)) return yield* sizeInBoxes(head);
  if (text.startsWith("BM")) {
    const size = yield [2, 12];
    // the length of a BMP's head; a text that begins with "BM" has a larger number here
    const length = size.readUInt32LE();
    if (length === 12) return [size.readUInt16LE(4), size.readUInt16LE(6)];
    return length > 200 ? null : [Math.abs(size.readInt32LE(4)), Math.abs(size.readInt32LE(8))];
  }
  return others.some((sign) => text.startsWith(sign)) ? "unclear" : null;
}

/**
 * Takes a file in pieces, as it arrives, and refuses a picture whose file is small but which is huge once it is drawn.
 */
export function refuseHugePicture(): (piece: Buffer) => void {
  const reading = sizeOfPicture();
  let step = reading.next();
  let steps = 0;
  let held = Buffer.alloc(0);
  return (piece) => {
    held = step.done ? held : Buffer.concat([held, piece]);
    while (!step.done) {
      const [skip, take] = step.value;
      if (held.length < skip + take) {
        const left = Math.min(skip, held.length);
        held = held.subarray(left);
        step.value = [skip - left, take];
        return;
      }
      step = reading.next(held.subarray(skip, skip + take));
      held = held.subarray(skip + take);
      steps += 1;
      const size = steps > mostSteps ? "unclear" : step.done ? step.value : null;
      if (size === "unclear") {
        throw new Refusal(415, "This picture can't be read. Save it as JPEG or PNG and try again", "invalid_mime_type");
      }
      if (size && size[0] * size[1] > mostPixels) {
        throw new Refusal(413, `The picture has more than ${mostPixels / 1e6} million pixels`, "too_large");
      }
    }
  };
}
