import type { LucideIcon } from "lucide-react";
import { cn } from "~/ui/cn";

interface SignalLevelCellProps {
  label: string;
  value: string;
  icon?: LucideIcon;
  variant?: "buy" | "sell" | "accent";
}

const colors = { buy: "text-buy", sell: "text-sell", accent: "text-primary" };

export function SignalLevelCell({ label, value, icon: Icon, variant }: SignalLevelCellProps) {
  return (
    <div className="min-w-0 rounded-sm bg-secondary/50 px-2.5 py-2 max-sm:last:odd:col-span-2">
      <dt className="flex items-center gap-1 text-10 font-medium whitespace-nowrap text-muted-foreground uppercase">
        {Icon && <Icon aria-hidden className={cn("size-3", variant && colors[variant])} />}
        {label}
      </dt>
      <dd
        className={cn(
          "mt-0.5 font-mono text-sm font-bold wrap-anywhere",
          variant ? colors[variant] : "text-foreground",
        )}
      >
        {value}
      </dd>
    </div>
  );
}
