/**
 * How the part of a WebM file begins that can hold its length, and how the length itself begins: eight bytes follow.
 */
const info = [0x15, 0x49, 0xa9, 0x66];
const duration = [0x44, 0x89, 0x88];

/** The largest size that is written as a single byte, whose first bit is then set. */
const mostInOneByte = 0x7e;

/**
 * Browsers write the beginning of a recording before they know its end: it plays, but shows no length and can't be
 * wound forward. This adds the length to the beginning. A file that is built differently stays as it is.
 */
export function writeDuration(beginning: Uint8Array, milliseconds: number): Uint8Array<ArrayBuffer> {
  const bytes = [...beginning];
  const infoAt = bytes.findIndex((_, at) => info.every((byte, next) => bytes[at + next] === byte));
  const sizeAt = infoAt + info.length;
  const size = (bytes[sizeAt] ?? 0) - 0x80;
  const value = new Uint8Array(8);
  new DataView(value.buffer).setFloat64(0, milliseconds);
  const added = [...duration, ...value];
  if (infoAt >= 0 && size >= 0 && size + added.length <= mostInOneByte) {
    bytes.splice(sizeAt + 1 + size, 0, ...added);
    bytes[sizeAt] = 0x80 + size + added.length;
  }
  return new Uint8Array(bytes);
}
