import { TrendingDown, TrendingUp } from "lucide-react";
import { signedPercent } from "~/signals/profit";
import { Badge } from "~/ui/badge";

export function ProfitBadge({ percent }: { percent: number }) {
  const Icon = percent >= 0 ? TrendingUp : TrendingDown;
  return (
    <Badge variant={percent >= 0 ? "buy" : "sell"}>
      <Icon className="size-3" aria-hidden />
      {signedPercent(percent)}
    </Badge>
  );
}
