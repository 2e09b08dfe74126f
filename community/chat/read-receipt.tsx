import { Check, CheckCheck } from "lucide-react";
import { cn } from "~/ui/cn";

interface ReadReceiptProps {
  readAt: string | null;
  deliveredAt: string | null;
  className?: string;
}

/** How far a message has come. */
export function ReadReceipt({ readAt, deliveredAt, className }: ReadReceiptProps) {
  const Ticks = readAt || deliveredAt ? CheckCheck : Check;
  return (
    <Ticks
      role="img"
      aria-label={readAt ? "Read" : deliveredAt ? "Delivered" : "Sent"}
      className={cn("size-3.5", readAt ? "text-primary" : "text-muted-foreground", className)}
    />
  );
}
