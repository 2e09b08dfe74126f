/*
 * Tests the plan's figures and verdicts, the limits on the duration, and the bars drawn from a
 * plan. All cases start from one usual challenge and change only what they are about. The curve
 * helper feeds the plan into equityDays as the page does, so that plan and chart are checked
 * against each other.
 */
import { expect, it } from "vitest";
import { type ChallengeInputs, challengeDaysIn, challengePlan } from "./challenge-plan";
import { equityDays } from "./equity-days";

const usual: ChallengeInputs = {
  accountSize: 100_000,
  profitTargetPct: 8,
  maxDrawdownPct: 10,
  maxDailyLossPct: 5,
  challengeDays: 30,
  tradesPerDay: 2,
  rrRatio: 2,
  winRatePct: 55,
};
const curve = (change: Partial<ChallengeInputs>) => {
  const inputs = { ...usual, ...change };
  // equityDays calls the duration days, hence the extra property; its other figures come from the
  // inputs and the plan.
  return equityDays({ ...inputs, days: inputs.challengeDays, ...challengePlan(inputs) });
};

it("plans a usual challenge", () => {
  const plan = challengePlan(usual);
  expect(plan).toMatchObject({
    profitTarget: 8000,
    maxDrawdownDollar: 10_000,
    maxDailyLossDollar: 5000,
    riskPerTrade: 1000,
    totalTrades: 60,
    totalWinningTrades: 33,
    maxConsecLosses: 10,
    verdict: "YES",
  });
  // 55% of $2000 won less 45% of $1000 lost is 650 per trade; 60 trades make 39,000, and the
  // drawdown of 10,000 on top gives the buffer.
  expect(plan.evPerTrade).toBeCloseTo(650, 6);
  expect(plan.expectedProfit).toBeCloseTo(39_000, 6);
  expect(plan.safetyBuffer).toBeCloseTo(49_000, 6);
  expect(plan.dailyTarget).toBeCloseTo(266.67, 2);
  expect(plan.profitPerWinNeeded).toBeCloseTo(242.42, 2);
});

// At 40% and 2:1 a trade brings $200, so 32 trades make 6400, exactly 80% of the target and just
// enough for TIGHT. In the last row a target of 0 is reached by a profit of 0.
it.each<[Partial<ChallengeInputs>, number, string]>([
  [{ winRatePct: 40, challengeDays: 16 }, 6400, "TIGHT"],
  [{ winRatePct: 40, challengeDays: 20 }, 8000, "YES"],
  [{ winRatePct: 40, rrRatio: 1 }, -12_000, "UNLIKELY"],
  [{ winRatePct: 50, rrRatio: 1 }, 0, "UNLIKELY"],
  [{ winRatePct: 50, rrRatio: 1, profitTargetPct: 0 }, 0, "YES"],
])("expects of %o a profit of %d: %s", (change, profit, verdict) => {
  const plan = challengePlan({ ...usual, ...change });
  expect(plan.expectedProfit).toBeCloseTo(profit, 6);
  expect(plan.verdict).toBe(verdict);
});

it("isn't misled by what a computer adds in the last digits", () => {
  const plan = (change: Partial<ChallengeInputs>) => challengePlan({ ...usual, ...change });
  // Floating point can put such a quotient a hair below the whole number, and rounding down would
  // then lose one trade.
  expect([29, 57, 58].map((maxDrawdownPct) => plan({ maxDrawdownPct }).maxConsecLosses)).toEqual([29, 57, 58]);
  expect(plan({ tradesPerDay: 2.3 }).totalTrades).toBe(69);
  // 57 % of 50 trades are exactly 28.5 wins, which is rounded up.
  expect(plan({ winRatePct: 57, challengeDays: 25 }).totalWinningTrades).toBe(29);
  // Each trade brings 660 - 560 = $100, so 100 trades hit the target of 10,000 exactly. The
  // verdict and the last bar must both see it as reached.
  const even = { winRatePct: 44, rrRatio: 1.5, tradesPerDay: 5, challengeDays: 20, profitTargetPct: 10 };
  expect(plan(even)).toMatchObject({ expectedProfit: 10_000, verdict: "YES" });
  expect(curve(even).bars.at(-1)?.state).toBe("target");
  expect(plan({ accountSize: 7777, winRatePct: 40, rrRatio: 1.5 }).evPerTrade).toBe(0);
});

it.each([
  [0, 1],
  [-5, 1],
  [12.5, 12],
  [1000, 365],
])("counts a duration of %d as %d days", (typed, days) => {
  expect(challengeDaysIn(typed)).toBe(days);
  // The last day has a bar even where the step skips it: 365 days have a step of 13, which doesn't
  // divide 365.
  expect(curve({ challengeDays: days }).bars.at(-1)?.day).toBe(days);
});

it("draws the days that can be told apart", () => {
  const { bars, drawdownLevel } = curve({});
  expect(bars).toHaveLength(31);
  // At $1300 a day the 8000 are passed on day 7; in the losing case below, $400 a day use up
  // 10,000 on day 25.
  expect(bars.find(({ state }) => state === "target")?.day).toBe(7);
  expect(drawdownLevel).toBe(0);
  expect(curve({ winRatePct: 40, rrRatio: 1 }).bars.find(({ state }) => state === "drawdown")?.day).toBe(25);
  expect(curve({ challengeDays: 60 }).bars).toHaveLength(61);
  expect(
    curve({ challengeDays: 61 })
      .bars.map(({ day }) => day)
      .slice(-3),
  ).toEqual([57, 60, 61]);
  expect(curve({ challengeDays: 90 }).bars).toHaveLength(31);
  // Balance, target and drawdown all coincide here, so the span would be 0 without its fallback,
  // and each bar gets the minimum height.
  const flat = curve({ winRatePct: 50, rrRatio: 1, profitTargetPct: 0, maxDrawdownPct: 0 });
  expect(flat.bars.every(({ height }) => height === 2)).toBe(true);
});
