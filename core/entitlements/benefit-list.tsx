import { Check } from "lucide-react";
import { cn } from "~/ui/cn";

/** What a membership gives, point by point. */
export const BenefitList = ({ benefits, className }: { benefits: string[]; className?: string }) => (
  <ul className={cn("flex flex-col gap-2 text-xs", className)}>
    {benefits.map((benefit) => (
      <li key={benefit} className="flex items-start gap-2">
        <Check aria-hidden className="mt-px size-3.5 shrink-0 text-success" />
        {benefit}
      </li>
    ))}
  </ul>
);
