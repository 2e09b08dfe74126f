const fence = /^\s*(```|~~~)/;
/** What may belong to the list above it: an indented line, or the next entry. */
const mayGoOn = /^(\s|$|[-*+]\s|\d+[.)]\s)/;

/** Cuts Markdown into parts that can be drawn each by itself. Of a text that grows, only the last one changes. */
export function markdownBlocks(text: string): string[] {
  const blocks: string[][] = [[]];
  let isFenced = false;
  let isAfterBlank = false;
  for (const line of text.split("\n")) {
    if (isAfterBlank && !isFenced && !mayGoOn.test(line)) blocks.push([]);
    if (fence.test(line)) isFenced = !isFenced;
    blocks.at(-1)?.push(line);
    isAfterBlank = line.trim() === "";
  }
  return blocks.map((lines) => lines.join("\n"));
}
