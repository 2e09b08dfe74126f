import { expect, it } from "vitest";
import { refuseHugePicture } from "./picture-size";

const bytes = (...parts: (string | number[])[]) =>
  Buffer.concat(parts.map((part) => Buffer.from(part as string, "latin1")));
const low = (size: number) => [size & 255, size >> 8];
const high = (size: number) => [size >> 8, size & 255];
/** AVIF and HEIC as boxes, each with its length. */
const box = (kind: string, ...parts: (string | number[])[]) => {
  const content = bytes(...parts);
  return [0, 0, ...high(content.length + 8), ...bytes(kind, [...content])];
};
const sizeBox = (size: number) => box("ispe", [0, 0, 0, 0, 0, 0, ...high(size), 0, 0, ...high(size)]);

/** The heads of square pictures, of which browsers read no more before they make room for all pixels. */
const heads: Record<string, (size: number) => Buffer> = {
  PNG: (size) => bytes("\x89PNG\r\n\x1a\n", [0, 0, 0, 13], "IHDR", [0, 0, ...high(size), 0, 0, ...high(size)]),
  "JPEG behind a long text": (size) =>
    bytes(
      [0xff, 0xd8, 0xff, 0xe1, ...high(60_002)],
      "x".repeat(60_000),
      [0xff, 0xff, 0xc2, 0, 17, 8],
      high(size),
      high(size),
    ),
  GIF: (size) => bytes("GIF89a", low(size), low(size), [0, 0, 0], ",", Array(8).fill(0)),
  "GIF whose first picture is larger than itself": (size) =>
    bytes(
      "GIF89a",
      [1, 0, 1, 0, 0x80, 0, 0],
      "colour",
      [0x21, 0xfe, 2],
      "Hi",
      [0, 0x2c, 0, 0, 0, 0],
      low(size),
      low(size),
    ),
  "WebP with loss": (size) => bytes("RIFF....WEBPVP8 ", Array(10).fill(0), low(size), low(size)),
  "WebP without": (size) => {
    const bits = Buffer.alloc(4);
    bits.writeUInt32LE((size - 1) | ((size - 1) << 14));
    return bytes("RIFF....WEBPVP8L....\x2f", [...bits], Array(9).fill(0));
  },
  "WebP that moves": (size) => bytes("RIFF....WEBPVP8X", Array(8).fill(0), low(size - 1), [0], low(size - 1), [0]),
  AVIF: (size) => bytes(box("ftyp", "avif....mif1"), box("free", "x"), box("meta", sizeBox(99), sizeBox(size))),
  BMP: (size) => bytes("BM", Array(12).fill(0), [40, 0, 0, 0], low(size), [0, 0], low(size), [0, 0]),
};

function take(file: Buffer, length = file.length): void {
  const look = refuseHugePicture();
  for (let at = 0; at < file.length; at += length) look(file.subarray(at, at + length));
}

it.each(Object.entries(heads))("refuses a huge %s, in whatever pieces it comes", (_, head) => {
  for (const length of [1, 7, 70_000]) {
    expect(() => take(head(7000), length)).not.toThrow();
    expect(() => take(head(16_000), length)).toThrow("more than 50 million pixels");
  }
});

it.each([
  ["a text", Buffer.from("BMW and GIF89 are names"), true],
  ["a video", bytes(box("ftyp", "isommp41"), box("moov", "x".repeat(99))), true],
  ["a JPEG that says no size", bytes([0xff, 0xd8], "x".repeat(99)), false],
  ["a JPEG of a million parts", bytes([0xff, 0xd8], Array(100_000).fill([0xff, 0xe0, 0, 2]).flat()), false],
  ["a TIFF", bytes("II*\0", Array(99).fill(0)), false],
])("has an answer to %s", (_, file, isTaken) => {
  if (isTaken) expect(() => take(file)).not.toThrow();
  else expect(() => take(file)).toThrow("can't be read");
});
