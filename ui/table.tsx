/*
 * Styled versions of the native table elements, to be nested as in plain HTML. They keep no state;
 * props and classes go to the element itself.
 */
import type { ComponentProps } from "react";
import { cn } from "./cn";
import { scrollStop } from "./scroll-stop";

/** A table wider than its place scrolls there; the page doesn't widen. */
export function Table({ className, ...props }: ComponentProps<"table">) {
  // `className` and the other props, a `ref` included, reach the inner table, not this scrolling
  // wrapper.
  return (
    <div ref={scrollStop} className="relative w-full overflow-x-auto -outline-offset-2">
      <table className={cn("w-full caption-bottom text-xs", className)} {...props} />
    </div>
  );
}

export function TableHeader({ className, ...props }: ComponentProps<"thead">) {
  return <thead className={cn("bg-secondary/30 [&_tr]:border-b", className)} {...props} />;
}

/**
 * The last row drops its line, which would otherwise double up with a border around the table.
 */
export function TableBody({ className, ...props }: ComponentProps<"tbody">) {
  return <tbody className={cn("[&_tr:last-child]:border-0", className)} {...props} />;
}

/**
 * The caller sets `data-state="selected"` to tint a row.
 */
export function TableRow({ className, ...props }: ComponentProps<"tr">) {
  return (
    <tr
      className={cn(
        "border-b border-border/50 transition-colors hover:bg-secondary/50 data-[state=selected]:bg-primary/5",
        className,
      )}
      {...props}
    />
  );
}

/**
 * A checkbox that is a direct child removes the right padding, here and in `TableCell`; one
 * wrapped in another element doesn't.
 */
export function TableHead({ className, ...props }: ComponentProps<"th">) {
  return (
    <th
      className={cn(
        "h-9 px-3 text-left align-middle text-xs font-medium tracking-wider text-muted-foreground uppercase [&:has(>[role=checkbox])]:pr-0",
        className,
      )}
      {...props}
    />
  );
}

export function TableCell({ className, ...props }: ComponentProps<"td">) {
  return <td className={cn("px-3 py-2.5 align-middle [&:has(>[role=checkbox])]:pr-0", className)} {...props} />;
}
