import { cn } from "./cn";

/** Turns while a page or a panel is on its way. Whatever holds it says for what. */
export const Spinner = ({ className }: { className?: string }) => (
  <span
    aria-hidden
    className={cn("size-6 animate-spin rounded-full border-2 border-primary border-t-transparent", className)}
  />
);
