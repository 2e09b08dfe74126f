import type { ComponentProps } from "react";
import { Button } from "./button";
import { cn } from "./cn";

type ChoiceChipProps = ComponentProps<"button"> & { isChosen: boolean; tone?: "brand" | "buy" };

const chosen = { brand: "border-primary brand-tint hover:brand-tint", buy: "border-buy/40 bg-buy/12 text-buy" };

/** A small button that stays pressed while what it names is chosen. */
export const ChoiceChip = ({ isChosen, tone = "brand", className, ...props }: ChoiceChipProps) => (
  <Button
    type="button"
    variant="outline"
    aria-pressed={isChosen}
    className={cn("max-sm:h-9", isChosen ? chosen[tone] : "text-muted-foreground", className)}
    {...props}
  />
);
