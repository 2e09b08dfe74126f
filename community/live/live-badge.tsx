import type { ReactNode } from "react";
import { cn } from "~/ui/cn";
import { PulsingDot } from "~/ui/pulsing-dot";

/** A label that can be read on any picture. */
export const PictureBadge = ({ className, children }: { className?: string; children: ReactNode }) => (
  <span
    className={cn(
      "inline-flex items-center gap-1 rounded-sm bg-black/75 px-1.5 py-0.5 text-xs font-medium text-white [&_svg]:size-3",
      className,
    )}
  >
    {children}
  </span>
);

/** The same red on every background. */
export const onAirStyle = "bg-red-700 font-semibold";

export const LiveBadge = () => (
  <PictureBadge className={onAirStyle}>
    <PulsingDot className="bg-white" />
    LIVE
  </PictureBadge>
);
