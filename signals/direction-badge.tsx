import { TrendingDown, TrendingUp } from "lucide-react";
import { Badge } from "~/ui/badge";

export function DirectionBadge({ direction, hasIcon = false }: { direction: string; hasIcon?: boolean }) {
  const isBuy = direction === "buy";
  const Trend = isBuy ? TrendingUp : TrendingDown;
  return (
    <Badge variant={isBuy ? "buy" : "sell"}>
      {hasIcon && <Trend className="size-3" aria-hidden />}
      {direction.toUpperCase()}
    </Badge>
  );
}
