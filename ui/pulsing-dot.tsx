import { cn } from "./cn";

/** Says that something is going on right now. */
export const PulsingDot = ({ className }: { className: string }) => (
  <span aria-hidden className={cn("size-1.5 shrink-0 animate-pulse rounded-full", className)} />
);
