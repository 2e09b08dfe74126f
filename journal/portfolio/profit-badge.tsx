/*
 * Shows a profit in percent as a badge whose colour and arrow follow its sign.
 */
import { TrendingDown, TrendingUp } from "lucide-react";
import { Badge } from "~/ui/badge";
import { signedPercent } from "~/ui/format/percent";

export function ProfitBadge({ percent }: { percent: number | null }) {
  // Must come first, since null >= 0 is true in JavaScript and would pass for a gain.
  if (percent === null) return <Badge variant="muted">{signedPercent(percent)}</Badge>;
  const Icon = percent >= 0 ? TrendingUp : TrendingDown;
  return (
    <Badge variant={percent >= 0 ? "buy" : "sell"}>
      <Icon className="size-3" aria-hidden />
      {signedPercent(percent)}
    </Badge>
  );
}
