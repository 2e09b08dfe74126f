import { cn } from "~/ui/cn";

/** One of the figures that a journal shows at first sight. */
export const SummaryFigure = ({ label, value, className }: { label: string; value: string; className?: string }) => (
  <span className={cn("flex items-baseline gap-1.5 text-foreground", className)}>
    <span className="text-xs text-muted-foreground">{label}</span>
    <span className="figure text-lg leading-7 font-bold">{value}</span>
  </span>
);
