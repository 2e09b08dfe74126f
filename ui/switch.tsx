/*
 * An on/off switch whose state Radix keeps, or takes from the caller through `checked`. Radix
 * writes it to `data-state` on the track and the thumb, and the classes derive colour and position
 * from that.
 */
import { Switch as Primitive } from "radix-ui";
import type { ComponentProps } from "react";
import { cn } from "./cn";

/** The hairline keeps the track in sight where its fill is close to the ground. */
export function Switch({ className, ...props }: ComponentProps<typeof Primitive.Root>) {
  // The sizes depend on each other: a track of 36px less two borders of 2px leaves 32px, so the
  // 16px thumb has to travel 16px, which is `translate-x-4`.
  return (
    <Primitive.Root
      className={cn(
        "peer reach inline-flex h-5 w-9 shrink-0 cursor-pointer items-center rounded-full border-2 border-transparent shadow-sm ring-1 ring-muted-foreground/60 outline-hidden transition-colors focus-visible:ring-2 focus-visible:ring-ring focus-visible:ring-offset-2 focus-visible:ring-offset-background disabled:cursor-not-allowed disabled:opacity-50 data-[state=checked]:bg-primary data-[state=unchecked]:bg-muted",
        className,
      )}
      {...props}
    >
      <Primitive.Thumb className="pointer-events-none block size-4 rounded-full bg-background shadow-lg ring-1 ring-muted-foreground/60 transition-transform data-[state=checked]:translate-x-4 data-[state=unchecked]:translate-x-0" />
    </Primitive.Root>
  );
}
