/*
 * A styled tooltip on Radix's parts. `TooltipProvider` has to stand around each `Tooltip`, which
 * shares its open state with the trigger and the content.
 */
import { Tooltip as Primitive } from "radix-ui";
import type { ComponentProps } from "react";
import { cn } from "./cn";

export const TooltipProvider = Primitive.Provider;
export const Tooltip = Primitive.Root;
export const TooltipTrigger = Primitive.Trigger;

/**
 * `sideOffset` is the gap to the trigger in pixels.
 */
export function TooltipContent({ sideOffset = 4, className, ...props }: ComponentProps<typeof Primitive.Content>) {
  return (
    <Primitive.Content
      sideOffset={sideOffset}
      className={cn(
        "surface-motion z-50 max-w-xs overflow-hidden rounded-sm border bg-muted px-2.5 py-1.5 text-xs text-foreground shadow-lg shadow-black/30",
        className,
      )}
      {...props}
    />
  );
}
