import { IdCard } from "lucide-react";
import { Badge } from "~/ui/badge";

/** Staff have approved the provider's papers. */
export const IdentityBadge = () => (
  <Badge variant="outline" className="mr-2 border-accent/30 align-middle text-accent">
    <IdCard aria-hidden className="size-3" />
    Verified Identity
  </Badge>
);
