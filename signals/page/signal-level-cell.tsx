import type { LucideIcon } from "lucide-react";
import { cn } from "~/ui/cn";

interface SignalLevelCellProps {
  label: string;
  value: string;
  icon?: LucideIcon;
  variant?: "buy" | "sell" | "accent";
  /** The figure that people came for. */
  isDeciding?: boolean;
}

const colors = { buy: "text-buy", sell: "text-sell", accent: "text-primary" };

export function SignalLevelCell({ label, value, icon: Icon, variant, isDeciding }: SignalLevelCellProps) {
  return (
    <div className="min-w-0 rounded-sm bg-secondary/50 px-2.5 py-2 max-sm:last:odd:col-span-2">
      <dt className="flex items-center gap-1 text-10 font-medium whitespace-nowrap text-muted-foreground uppercase">
        {Icon && <Icon aria-hidden className={cn("size-3", variant && colors[variant])} />}
        {label}
      </dt>
      <dd
        className={cn(
          "figure mt-0.5 font-bold wrap-anywhere",
          isDeciding ? "text-xl leading-5" : "text-sm",
          variant ? colors[variant] : "text-foreground",
        )}
      >
        {value}
      </dd>
    </div>
  );
}
