import { Check, CheckCheck, Clock } from "lucide-react";
import { cn } from "~/ui/cn";

interface ReadReceiptProps {
  /** Not stored yet, and perhaps never: no tick may say that it is. */
  isOnItsWay?: boolean;
  readAt: string | null;
  deliveredAt: string | null;
  className?: string;
}

/** How far a message has come. */
export function ReadReceipt({ isOnItsWay, readAt, deliveredAt, className }: ReadReceiptProps) {
  const Mark = isOnItsWay ? Clock : readAt || deliveredAt ? CheckCheck : Check;
  return (
    <Mark
      role="img"
      aria-label={isOnItsWay ? "Sending" : readAt ? "Read" : deliveredAt ? "Delivered" : "Sent"}
      className={cn("size-3.5", readAt ? "text-primary" : "text-muted-foreground", isOnItsWay && "p-px", className)}
    />
  );
}
