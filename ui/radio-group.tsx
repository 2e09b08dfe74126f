/*
 * Gives the radio buttons of Radix their look; the primitives keep the choice and handle the
 * keyboard, so items have to stand inside a group.
 */
import { RadioGroup as Primitive } from "radix-ui";
import type { ComponentProps } from "react";
import { cn } from "./cn";

export function RadioGroup({ className, ...props }: ComponentProps<typeof Primitive.Root>) {
  return <Primitive.Root className={cn("grid gap-2", className)} {...props} />;
}

/**
 * Radix draws the indicator, and with it the dot, only while the item is checked. The class `peer`
 * lets a `Label` that follows as a sibling dim when the item is disabled.
 */
export function RadioGroupItem({ className, ...props }: ComponentProps<typeof Primitive.Item>) {
  return (
    <Primitive.Item
      className={cn(
        "peer reach aspect-square size-4 shrink-0 rounded-full border border-primary outline-hidden focus-visible:ring-2 focus-visible:ring-ring focus-visible:ring-offset-2 focus-visible:ring-offset-background disabled:cursor-not-allowed disabled:opacity-50",
        className,
      )}
      {...props}
    >
      <Primitive.Indicator className="flex items-center justify-center">
        <span className="size-2.5 rounded-full bg-primary" />
      </Primitive.Indicator>
    </Primitive.Item>
  );
}
