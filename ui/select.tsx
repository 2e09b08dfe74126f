/*
 * A dropdown select made of Radix parts with their styling. The root holds the chosen value and
 * whether the list is open, and the other parts read both from its context, so they have to stand
 * inside `Select`. The content is drawn in a portal, with its items in a viewport between two
 * scroll buttons.
 */
import { Check, ChevronDown, ChevronUp } from "lucide-react";
import { Select as Primitive } from "radix-ui";
import type { ComponentProps } from "react";
import { cn } from "./cn";
import { SelectArrow, selectStyle } from "./select-look";

export const Select = Primitive.Root;
export const SelectGroup = Primitive.Group;
export const SelectValue = Primitive.Value;

/**
 * `asChild` makes the arrow itself the icon element, instead of wrapping it in one that Radix
 * would add.
 */
export function SelectTrigger({ className, children, ...props }: ComponentProps<typeof Primitive.Trigger>) {
  return (
    <Primitive.Trigger className={cn(selectStyle, className)} {...props}>
      {children}
      <Primitive.Icon asChild>
        <SelectArrow />
      </Primitive.Icon>
    </Primitive.Trigger>
  );
}

export function SelectContent({
  position = "popper",
  className,
  children,
  ...props
}: ComponentProps<typeof Primitive.Content>) {
  // Radix sets the `--radix-select-*` variables only in popper mode, so the classes that read them
  // depend on it. The list's height is the smaller of 24rem and the free space: with 300px free
  // and a root font of 16px, 300px wins over 384px.
  const isPopper = position === "popper";
  return (
    <Primitive.Portal>
      <Primitive.Content
        position={position}
        className={cn(
          "surface-motion relative z-50 max-h-96 min-w-32 overflow-hidden rounded-lg border bg-field text-foreground shadow-2xl shadow-black/40",
          isPopper &&
            "max-h-[min(24rem,var(--radix-select-content-available-height))] data-[side=bottom]:translate-y-1 data-[side=left]:-translate-x-1 data-[side=right]:translate-x-1 data-[side=top]:-translate-y-1",
          className,
        )}
        {...props}
      >
        <Primitive.ScrollUpButton className={scrollButton}>
          <ChevronUp className="size-4" aria-hidden />
        </Primitive.ScrollUpButton>
        <Primitive.Viewport className={cn("p-1", isPopper && "w-full min-w-(--radix-select-trigger-width)")}>
          {children}
        </Primitive.Viewport>
        <Primitive.ScrollDownButton className={scrollButton}>
          <ChevronDown className="size-4" aria-hidden />
        </Primitive.ScrollDownButton>
      </Primitive.Content>
    </Primitive.Portal>
  );
}

/**
 * `SelectContent` above reads this only when it renders, after the module has run, so the order
 * does no harm.
 */
const scrollButton = "flex cursor-default items-center justify-center py-1 text-muted-foreground";

export function SelectLabel({ className, ...props }: ComponentProps<typeof Primitive.Label>) {
  return (
    <Primitive.Label
      className={cn("py-1.5 pr-2 pl-8 text-xs font-semibold text-muted-foreground", className)}
      {...props}
    />
  );
}

/**
 * The check lies in the left padding, so the text doesn't move when an item is chosen. Radix
 * repeats only what is inside `ItemText` in the trigger, so the check stays out of it.
 */
export function SelectItem({ className, children, ...props }: ComponentProps<typeof Primitive.Item>) {
  return (
    <Primitive.Item
      className={cn(
        "relative flex w-full cursor-pointer items-center pointer-coarse:min-h-10 rounded-sm py-1.5 pr-2 pl-7 text-xs text-foreground outline-hidden transition-colors select-none data-disabled:pointer-events-none data-disabled:opacity-50 data-highlighted:bg-primary/10",
        className,
      )}
      {...props}
    >
      <span className="absolute left-2 flex size-3.5 items-center justify-center">
        <Primitive.ItemIndicator>
          <Check className="size-3.5 text-primary" aria-hidden />
        </Primitive.ItemIndicator>
      </span>
      <Primitive.ItemText>{children}</Primitive.ItemText>
    </Primitive.Item>
  );
}
