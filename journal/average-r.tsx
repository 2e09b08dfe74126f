/*
 * Shows an average R multiple as coloured text with "avg" behind it; the value may be null where
 * there is no average.
 */
import { profitColor } from "~/signals/signal-colors";
import { cn } from "~/ui/cn";
import { signedR } from "./r-multiple";

export const AverageR = ({ value, className }: { value: number | null; className?: string }) => (
  <span className={cn("figure font-semibold whitespace-nowrap", profitColor(value), className)}>
    {signedR(value)} avg
  </span>
);
