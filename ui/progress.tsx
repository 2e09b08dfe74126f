import { Progress as Primitive } from "radix-ui";
import type { ComponentProps } from "react";
import { cn } from "./cn";

type ProgressProps = Omit<ComponentProps<typeof Primitive.Root>, "max"> & { value?: number | null };

export function Progress({ value, className, ...props }: ProgressProps) {
  const percent = Math.min(100, Math.max(0, value || 0));
  return (
    <Primitive.Root
      value={percent}
      className={cn("relative h-1.5 w-full overflow-hidden rounded-full bg-secondary", className)}
      {...props}
    >
      <Primitive.Indicator
        className="size-full bg-primary transition-transform duration-300"
        style={{ transform: `translateX(-${100 - percent}%)` }}
      />
    </Primitive.Root>
  );
}
