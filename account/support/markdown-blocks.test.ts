/*
 * Checks the cuts around paragraphs, loose lists and fenced code, and that an empty text still
 * gives one part.
 */
import { expect, it } from "vitest";
import { markdownBlocks } from "./markdown-blocks";

it.each([
  ["one\ntwo\n\nthree", ["one\ntwo\n", "three"]],
  ["- a\n\n- b\n\n  more of b\n\n**end**", ["- a\n\n- b\n\n  more of b\n", "**end**"]],
  ["```js\na\n\nb\n```\n\nend", ["```js\na\n\nb\n```\n", "end"]],
  ["", [""]],
])("cuts %j where a part is over", (text, blocks) => {
  expect(markdownBlocks(text)).toEqual(blocks);
});
