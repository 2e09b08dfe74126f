/*
 * Gives Radix's dropdown menu its look. Root and trigger are passed on as they are, so the open
 * state, the keys and the focus stay with Radix. The styled parts put the caller's `className`
 * last and hand on their other props.
 */
import { DropdownMenu as Primitive } from "radix-ui";
import type { ComponentProps } from "react";
import { cn } from "./cn";

export const DropdownMenu = Primitive.Root;
export const DropdownMenuTrigger = Primitive.Trigger;

/**
 * The portal takes the menu out of its parents, whose `overflow` would otherwise cut it off.
 */
export function DropdownMenuContent({ sideOffset = 4, className, ...props }: ComponentProps<typeof Primitive.Content>) {
  return (
    <Primitive.Portal>
      <Primitive.Content
        sideOffset={sideOffset}
        className={cn(
          "surface-motion z-50 min-w-32 overflow-hidden rounded-sm border bg-popover p-1 text-popover-foreground shadow-xl shadow-black/20",
          className,
        )}
        {...props}
      />
    </Primitive.Portal>
  );
}

/**
 * Radix sets `data-highlighted` for pointer and arrow keys alike, so one style serves both.
 * `inset` is taken out of the props to keep it off the DOM element.
 */
export function DropdownMenuItem({
  inset,
  className,
  ...props
}: ComponentProps<typeof Primitive.Item> & { inset?: boolean }) {
  return (
    <Primitive.Item
      className={cn(
        "relative flex cursor-pointer items-center gap-2 pointer-coarse:min-h-10 rounded-sm px-2 py-1.5 text-xs outline-hidden transition-colors select-none data-disabled:pointer-events-none data-disabled:opacity-50 data-highlighted:bg-secondary data-highlighted:text-foreground [&_svg]:shrink-0 [&_svg:not([class*=size-])]:size-3.5",
        inset && "pl-8",
        className,
      )}
      {...props}
    />
  );
}

export function DropdownMenuLabel({
  inset,
  className,
  ...props
}: ComponentProps<typeof Primitive.Label> & { inset?: boolean }) {
  return <Primitive.Label className={cn("px-2 py-1.5 text-sm font-semibold", inset && "pl-8", className)} {...props} />;
}

/**
 * The negative margin cancels the padding of the content, so the line runs from edge to edge.
 */
export function DropdownMenuSeparator({ className, ...props }: ComponentProps<typeof Primitive.Separator>) {
  return <Primitive.Separator className={cn("-mx-1 my-1 h-px bg-muted", className)} {...props} />;
}
