import { withoutNoise } from "~/tools/calculator/figures";

interface Challenge {
  days: number;
  dailyExpected: number;
  accountSize: number;
  maxDrawdownDollar: number;
  profitTarget: number;
}

interface EquityDay {
  day: number;
  value: number;
  /** The height of the bar, in percent of the chart's. */
  height: number;
  state: "target" | "drawdown" | "between";
}

/** The bars of the chart, which show the expected balance, and the heights of target and drawdown. */
export function equityDays({ days, dailyExpected, accountSize, maxDrawdownDollar, profitTarget }: Challenge) {
  const balances = [accountSize];
  for (let day = 1; day <= days; day++) balances.push(withoutNoise((balances[day - 1] ?? 0) + dailyExpected));
  const [target, drawdown] = [accountSize + profitTarget, accountSize - maxDrawdownDollar];
  const bottom = Math.min(...balances, drawdown);
  const span = Math.max(...balances, target) - bottom || 1;
  const heightOf = (value: number) => ((value - bottom) / span) * 100;
  const levelOf = (value: number) => Math.min(Math.max(heightOf(value), 0), 100);

  // More than about sixty bars can't be told apart, so a longer challenge has a bar only every few days.
  const step = days > 60 ? Math.ceil(days / 30) : 1;
  const bars = balances.flatMap((value, day): EquityDay[] =>
    day % step === 0 || day === balances.length - 1
      ? [
          {
            day,
            value,
            height: Math.max(heightOf(value), 2),
            state: value <= drawdown ? "drawdown" : value >= target ? "target" : "between",
          },
        ]
      : [],
  );
  return { bars, targetLevel: levelOf(target), drawdownLevel: levelOf(drawdown) };
}
