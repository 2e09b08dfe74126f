import type { ReactNode } from "react";

/** Shows what stands between two pairs of asterisks bold. A pair without a partner stays as it is. */
export const inBold = (text: string): ReactNode[] =>
  text.split(/\*\*(.+?)\*\*/).map((part, at) =>
    at % 2 === 1 ? (
      // biome-ignore lint/suspicious/noArrayIndexKey: the text is fixed
      <strong key={at} className="font-semibold text-foreground">
        {part}
      </strong>
    ) : (
      part
    ),
  );
