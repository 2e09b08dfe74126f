/*
 * Checks writeDuration on short hex strings, with a length of 2000 milliseconds.
 */
import { expect, it } from "vitest";
import { writeDuration } from "./write-duration";

const bytes = (hex: string) => new Uint8Array(Buffer.from(hex.replaceAll(" ", ""), "hex"));

// In the first case, 82 stands for two bytes; 3 + 8 more make 13, written as 8d. 409f400000000000
// is 2000 as a 64-bit float.
it.each([
  [
    "adds the length to what a browser wrote",
    "1a45 1549a966 82 abcd 1654",
    "1a45 1549a966 8d abcd 448988 409f400000000000 1654",
  ],
  [
    "leaves a part alone whose size takes several bytes",
    "1a45 1549a966 4002 abcd 1654",
    "1a45 1549a966 4002 abcd 1654",
  ],
  ["leaves another file alone", "00000018 66747970", "00000018 66747970"],
])("%s", (_, before, after) => expect(writeDuration(bytes(before), 2000)).toEqual(bytes(after)));
