/** A text with what is selected in it. */
export interface Marked {
  text: string;
  from: number;
  to: number;
}

/** Puts marks around the selection, which stays. Without one the cursor stands between them. */
export const wrapped = ({ text, from, to }: Marked, before: string, after: string): Marked => ({
  text: text.slice(0, from) + before + text.slice(from, to) + after + text.slice(to),
  from: from + before.length,
  to: to + before.length,
});

/** Puts a mark before the selection, and the cursor between them. */
export const inserted = ({ text, from }: Marked, mark: string): Marked => ({
  text: text.slice(0, from) + mark + text.slice(from),
  from: from + mark.length,
  to: from + mark.length,
});
