import type { ComponentProps } from "react";
import { cn } from "./cn";

/** Buttons that belong together. On phones they fill their row, or take one each. */
export const ButtonRow = ({ className, ...props }: ComponentProps<"div">) => (
  <div className={cn("flex flex-wrap gap-2 max-sm:w-full max-sm:*:flex-auto sm:gap-3", className)} {...props} />
);
