import { filled } from "~/admin/filled";
import { grouped } from "~/ui/format/counts";

/**
 * In bytes: this much can be stored of an article or an announcement. Other letters than the English ones take two or
 * more.
 */
const longest = 200_000;

function lengthFault(content: string): string | undefined {
  const length = new TextEncoder().encode(content).length;
  if (length <= longest) return undefined;
  return /data:image\//i.test(content)
    ? "A picture was pasted into the text, which makes it too long. Put the picture's web address there instead."
    : `At most ${grouped(longest)} characters. These are ${grouped(length)}.`;
}

/**
 * A long text by staff. An empty one is refused with the words `missing`, and one that is too long with the reason for
 * that.
 */
export const articleText = (missing: string) =>
  filled(missing).refine((text) => !lengthFault(text), { error: ({ input }) => lengthFault(String(input)) });
