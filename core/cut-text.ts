/** The beginning of a text. An emoji at the cut is left out whole: half of it is no text, and the backend refuses it. */
export const cutText = (text: string, length: number): string =>
  text.length > length ? text.slice(0, length).replace(/[\uD800-\uDBFF]$/, "") : text;
