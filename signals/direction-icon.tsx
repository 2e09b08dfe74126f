/*
 * Draws a rising line for exactly "buy" and a falling one for any other value, hidden from screen
 * readers.
 */
import { TrendingDown, TrendingUp } from "lucide-react";

type DirectionIconProps = { direction: string; className?: string };

export function DirectionIcon({ direction, className = "size-3" }: DirectionIconProps) {
  const Trend = direction === "buy" ? TrendingUp : TrendingDown;
  return <Trend className={className} aria-hidden />;
}
