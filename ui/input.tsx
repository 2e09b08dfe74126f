import type { ComponentProps } from "react";
import { cn } from "./cn";
import { fieldStyle } from "./field-style";

export function Input({ className, ...props }: ComponentProps<"input">) {
  return (
    <input
      className={cn(
        fieldStyle,
        "flex file:mr-3 file:border-0 file:bg-transparent file:text-xs file:font-medium file:text-foreground",
        // Some browsers write a day so wide that its year would be cut off.
        props.type === "date" && "px-2",
        className,
      )}
      {...props}
    />
  );
}
