import { IdCard } from "lucide-react";
import { Badge } from "~/ui/badge";
import { cn } from "~/ui/cn";

/** Staff have approved the provider's papers. */
export const IdentityBadge = ({ className }: { className?: string }) => (
  <Badge variant="outline" className={cn("border-accent/30 text-accent", className)}>
    <IdCard aria-hidden className="size-3" />
    Verified Identity
  </Badge>
);
