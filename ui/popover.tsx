import { Popover as Primitive } from "radix-ui";
import type { ComponentProps } from "react";
import { cn } from "./cn";

export const Popover = Primitive.Root;
export const PopoverTrigger = Primitive.Trigger;

export function PopoverContent({
  align = "center",
  sideOffset = 4,
  className,
  ...props
}: ComponentProps<typeof Primitive.Content>) {
  return (
    <Primitive.Portal>
      <Primitive.Content
        align={align}
        sideOffset={sideOffset}
        className={cn(
          "surface-motion z-50 w-72 rounded-lg border bg-background p-3 text-foreground shadow-2xl shadow-black/40 outline-hidden",
          className,
        )}
        // An open dialog stops all scrolling outside its panel, and the popover stands outside. So the dialog mustn't
        // hear of it.
        onWheel={(event) => event.stopPropagation()}
        onTouchMove={(event) => event.stopPropagation()}
        {...props}
      />
    </Primitive.Portal>
  );
}
