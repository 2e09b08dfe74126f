import type { ComponentProps } from "react";

/** Says in the middle of a talk what has happened to it. */
export const ThreadMark = (props: ComponentProps<"p">) => (
  <p
    className="my-4 flex items-center gap-3 text-center text-10 font-medium tracking-wide text-muted-foreground uppercase before:h-px before:flex-1 before:bg-border after:h-px after:flex-1 after:bg-border"
    {...props}
  />
);
