/*
 * Draws risk and reward as two coloured parts of one bar, with a legend above. Both rows come from
 * the same list, which keeps names, colours and order in step.
 */
import { cn } from "~/ui/cn";
import { formatDistance } from "./risk-reward";

interface RiskRewardBarProps {
  riskPips: number;
  rewardPips: number;
}

/** The possible loss and the possible gain, side by side. */
export function RiskRewardBar({ riskPips, rewardPips }: RiskRewardBarProps) {
  const whole = riskPips + rewardPips;
  // Two distances of 0 would make each share 0 / 0, which is NaN and no valid width.
  if (whole === 0) return null;
  const segments = [
    { name: "Risk", distance: riskPips, colour: "bg-sell text-sell-foreground" },
    { name: "Reward", distance: rewardPips, colour: "bg-buy text-buy-foreground" },
  ];
  return (
    <div>
      <p className="flex justify-between text-xs text-muted-foreground">
        {segments.map(({ name, colour }) => (
          <span key={name} className="flex items-center gap-1.5">
            <span aria-hidden className={cn("size-2.5 rounded-xs", colour)} />
            {name}
          </span>
        ))}
      </p>
      <div className="figure mt-1.5 flex h-7 overflow-hidden rounded-full text-xs font-semibold">
        {segments.map(({ name, distance, colour }) => {
          // Distances of 0.003 and 0.007 give 30% and 70%. At 1 and 12.5 the risk has 7.4%: it is
          // drawn 8% wide to stay visible, and without its figure, which needs 15%.
          const share = (distance / whole) * 100;
          return (
            <span
              key={name}
              className={cn("flex shrink-0 items-center justify-center", colour)}
              style={{ width: `${Math.max(share, 8)}%` }}
            >
              {share >= 15 && formatDistance(distance)}
            </span>
          );
        })}
      </div>
    </div>
  );
}
