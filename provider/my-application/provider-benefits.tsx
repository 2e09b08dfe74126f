/*
 * Draws a card with a fixed heading and one ticked line for each text it is given.
 */
import { Check } from "lucide-react";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";

/**
 * The text is also the React key of its row, so no text may occur twice in the list.
 */
export const ProviderBenefits = ({ benefits, className }: { benefits: string[]; className?: string }) => (
  <Card className={cn("p-4", className)}>
    <h2 className="text-sm font-semibold text-foreground">Provider Benefits</h2>
    <ul className="mt-3 flex flex-col gap-2.5">
      {benefits.map((benefit) => (
        <li key={benefit} className="flex items-start gap-2.5 text-xs text-muted-foreground">
          <Check aria-hidden className="size-4 shrink-0 text-primary" />
          {benefit}
        </li>
      ))}
    </ul>
  </Card>
);
