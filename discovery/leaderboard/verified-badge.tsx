import { BadgeCheck } from "lucide-react";
import { Badge } from "~/ui/badge";

/** Where there is little room, its icon alone. */
export const VerifiedBadge = () => (
  <Badge className="text-accent max-sm:bg-transparent max-sm:px-0 sm:border sm:border-accent/20 sm:bg-accent/15">
    <BadgeCheck aria-hidden className="size-2.5 max-sm:size-3.5" />
    <span className="max-sm:sr-only">Verified</span>
  </Badge>
);
