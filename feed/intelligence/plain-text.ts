const marks: [RegExp, string][] = [
  [/!?\[([^\]]*)\]\(([^()]|\([^()]*\))*\)/g, "$1"],
  [/<\/?[a-z][a-z0-9]*(\s[^>]*)?\/?>/gi, ""],
  [/^\s*(#{1,6}|>|[-*+])\s+/gm, ""],
  [/\*\*|__|~~|`/g, ""],
  // A star or underscore between spaces or inside a word is no mark.
  [/(?<!\w)[*_](?=\S)|(?<=\S)[*_](?!\w)/g, ""],
  [/\s+/g, " "],
];

/** The beginning of a Markdown text as it reads without its marks, for a preview of a line or two. */
export const plainText = (markdown: string): string =>
  marks.reduce((text, [mark, kept]) => text.replace(mark, kept), markdown.slice(0, 600)).trim();
