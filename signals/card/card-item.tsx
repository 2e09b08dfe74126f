import type { ReactNode } from "react";

/**
 * A card in a list, which isn't drawn while it is off the screen. The containment is spelled out as a style of its own,
 * because tooltips look for it to place themselves. The padding leaves room for the card's ring and shadow.
 */
export const CardItem = ({ children }: { children: ReactNode }) => (
  <li className="-m-1 p-1 contain-content [contain-intrinsic-size:auto_14rem] [content-visibility:auto]">{children}</li>
);
