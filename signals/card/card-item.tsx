import type { ReactNode } from "react";

/**
 * A card's place in a list: off the screen it costs nothing to draw. The containment is named for the tooltips, which
 * place themselves by it, and leaves room for a card's ring and shadow.
 */
export const CardItem = ({ children }: { children: ReactNode }) => (
  <li className="-m-1 p-1 contain-content [contain-intrinsic-size:auto_14rem] [content-visibility:auto]">{children}</li>
);
