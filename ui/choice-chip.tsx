import { Check, type LucideIcon } from "lucide-react";
import type { ComponentProps } from "react";
import { Button } from "./button";
import { cn } from "./cn";

type ChoiceChipProps = ComponentProps<"button"> & {
  isChosen: boolean;
  /** Replaced by a check mark while the chip is chosen. */
  icon?: LucideIcon;
};

/** A filter that can be switched on, or one of several answers. It keeps its width when the check mark appears. */
export function ChoiceChip({ isChosen, icon, className, children, ...props }: ChoiceChipProps) {
  const Icon = isChosen ? Check : icon;
  return (
    <Button
      type="button"
      variant="outline"
      aria-pressed={isChosen}
      className={cn(
        "rounded-full max-sm:h-9",
        !icon && (isChosen ? "px-2" : "px-4.5"),
        isChosen ? "border-primary brand-tint hover:brand-tint" : "text-muted-foreground",
        className,
      )}
      {...props}
    >
      {Icon && <Icon aria-hidden />}
      {children}
    </Button>
  );
}
