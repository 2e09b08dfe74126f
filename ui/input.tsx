import type { ComponentProps } from "react";
import { cn } from "./cn";
import { fieldStyle } from "./field-style";

/** What the backend keeps of one line; a name or a title is much shorter. */
const longest: Partial<Record<string, number>> = { url: 2000, password: 1000 };

export function Input({ className, ...props }: ComponentProps<"input">) {
  return (
    <input
      maxLength={longest[props.type ?? "text"] ?? 300}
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
