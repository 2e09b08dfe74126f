import type { LucideIcon } from "lucide-react";
import type { ReactNode } from "react";
import { cn } from "~/ui/cn";

interface TimelineStepProps {
  icon: LucideIcon;
  /** Ground and colour of the icon. */
  look: string;
  children: ReactNode;
}

/** An item of an ordered list, with a line from its icon to the next. */
export const TimelineStep = ({ icon: Icon, look, children }: TimelineStepProps) => (
  <li className="group flex gap-3">
    <div className="flex shrink-0 flex-col items-center gap-1">
      <span className={cn("flex size-7 items-center justify-center rounded-full", look)}>
        <Icon aria-hidden className="size-3.5" />
      </span>
      <span aria-hidden className="w-px grow bg-border group-last:hidden" />
    </div>
    <div className="min-w-0 flex-1 pt-1.5 pb-5 group-last:pb-0">{children}</div>
  </li>
);
