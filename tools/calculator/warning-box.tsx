/*
 * Draws a bordered box with a triangle, an optional title and a text. One flag picks the colours
 * of border, background, icon and title together, so they can't disagree.
 */
import { TriangleAlert } from "lucide-react";
import type { ReactNode } from "react";
import { cn } from "~/ui/cn";

interface WarningBoxProps {
  title?: string;
  /**
   * Left out, it gives the stronger sell colours.
   */
  isMild?: boolean;
  /**
   * Ends up inside a `p`, so pass text or inline elements: a `div` or a list isn't valid there.
   */
  children: ReactNode;
}

/** Advice or a warning that goes with a result, or with having none. */
export const WarningBox = ({ title, isMild = false, children }: WarningBoxProps) => (
  <div
    className={cn(
      "flex gap-3 rounded-lg border p-4 text-sm leading-relaxed text-foreground",
      isMild ? "border-warning/40 bg-warning/10" : "border-sell/40 bg-sell/8",
    )}
  >
    <TriangleAlert aria-hidden className={cn("mt-0.5 size-4.5 shrink-0", isMild ? "text-warning" : "text-sell")} />
    <div className="min-w-0">
      {title && <p className={cn("font-semibold", isMild ? "text-warning" : "text-sell")}>{title}</p>}
      <p className="text-pretty">{children}</p>
    </div>
  </div>
);
