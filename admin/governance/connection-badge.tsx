/*
 * Shows as a badge whether something is connected; the icon is hidden from screen readers because
 * the word beside it says the same.
 */
import { CircleCheck, CircleX } from "lucide-react";
import { Badge } from "~/ui/badge";

interface ConnectionBadgeProps {
  isConnected: boolean;
  /** The page's word for something that isn't connected. */
  otherwise: string;
}

export const ConnectionBadge = ({ isConnected, otherwise }: ConnectionBadgeProps) => (
  <Badge variant={isConnected ? "success" : "muted"} className="shrink-0">
    {isConnected ? <CircleCheck aria-hidden className="size-3" /> : <CircleX aria-hidden className="size-3" />}
    {isConnected ? "Connected" : otherwise}
  </Badge>
);
