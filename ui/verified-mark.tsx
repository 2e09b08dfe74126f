import { BadgeCheck } from "lucide-react";
import { Badge } from "./badge";
import { cn } from "./cn";

/** Staff have checked this provider. */
export const VerifiedMark = ({ className }: { className?: string }) => (
  <BadgeCheck role="img" aria-label="Verified provider" className={cn("size-3.5 shrink-0 text-accent", className)} />
);

/** The same with its word, where there is room for it. */
export const VerifiedBadge = ({ className }: { className?: string }) => (
  <Badge
    className={cn(
      "text-accent max-sm:border-0 max-sm:bg-transparent max-sm:px-0 sm:border sm:border-accent/20 sm:bg-accent/15",
      className,
    )}
  >
    <BadgeCheck aria-hidden className="size-3 max-sm:size-3.5" />
    <span className="max-sm:sr-only">Verified</span>
  </Badge>
);
