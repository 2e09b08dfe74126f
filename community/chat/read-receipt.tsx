import { Check, CheckCheck, Clock } from "lucide-react";
import { cn } from "~/ui/cn";

interface ReadReceiptProps {
  /** Whether the message is still being sent. It may never be stored, so no tick may be shown yet. */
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
