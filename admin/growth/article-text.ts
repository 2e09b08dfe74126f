import { filled } from "~/admin/filled";
import { grouped } from "~/ui/format/counts";

/** So many bytes are stored of an article or an announcement. Letters beyond the English ones count as two or more. */
const longest = 200_000;

function lengthFault(content: string): string | undefined {
  const length = new TextEncoder().encode(content).length;
  if (length <= longest) return undefined;
  return /data:image\//i.test(content)
    ? "A picture was pasted into the text, which makes it too long. Put the picture's web address there instead."
    : `At most ${grouped(longest)} characters. These are ${grouped(length)}.`;
}

/** What staff write at length. Says `missing` where there is nothing yet, and what makes it too long. */
export const articleText = (missing: string) =>
  filled(missing).refine((text) => !lengthFault(text), { error: ({ input }) => lengthFault(String(input)) });
