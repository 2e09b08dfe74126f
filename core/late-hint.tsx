import type { ComponentProps, ReactElement, ReactNode } from "react";
import type { TooltipContent } from "~/ui/tooltip";
import { late, useLate } from "./late";
import { useSettledPage } from "./query/use-settled-page";

const tooltips = late(() => import("~/ui/tooltip"));

interface LateHintProps extends Omit<ComponentProps<typeof TooltipContent>, "children"> {
  /** The element that the tooltip explains. It has to take a pointer or the focus. */
  children: ReactElement;
  text: ReactNode;
}

/** A tooltip whose script is fetched after the page has read what it shows. Nobody needs it earlier. */
export function LateHint({ text, children, ...content }: LateHintProps) {
  const { data: parts } = useLate(tooltips, useSettledPage());
  if (!parts) return children;
  return (
    <parts.TooltipProvider delayDuration={300}>
      <parts.Tooltip>
        <parts.TooltipTrigger asChild>{children}</parts.TooltipTrigger>
        <parts.TooltipContent {...content}>{text}</parts.TooltipContent>
      </parts.Tooltip>
    </parts.TooltipProvider>
  );
}
