/*
 * Checks how invitations are added up per referrer and how they are spread over calendar months.
 */
import { expect, it } from "vitest";
import { type Referral, referralGrowth, referralResults } from "./referral-results";

/**
 * The reward decides about the conversion: with an amount, converted_at is set, and without one it
 * is null.
 */
const by = (referrer_id: string, status: string, reward_amount: number | null = null): Referral => ({
  id: "",
  referrer_id,
  status,
  reward_amount,
  converted_at: reward_amount === null ? null : "2026-12-01T00:00:00Z",
  created_at: "2026-11-01T00:00:00Z",
});

it("adds up what each referrer has earned", () => {
  const referrals = [
    by("ana", "converted", 5),
    by("ben", "converted", 9),
    by("ana", "converted", 6),
    by("ana", "pending"),
  ];
  // Ana's 5 and 6 make 11 and put her before Ben, though his 9 is the largest single reward. Three
  // of four invitations are converted, hence 75.
  expect(referralResults(referrals)).toEqual({
    total: 4,
    conversionRate: 75,
    bonuses: 20,
    referrers: 2,
    top: [
      { id: "ana", amount: 11 },
      { id: "ben", amount: 9 },
    ],
  });
  expect(referralResults([])).toMatchObject({ total: 0, conversionRate: 0, top: [] });
});

it("goes ten months back, also from a day that some of them don't have", () => {
  // Months count from 0 here: March and June 2026, February 2027 twice, and March 2027. The first
  // lies outside the ten months and must not be added to the later March.
  const referrals = [
    [2026, 2],
    [2026, 5],
    [2027, 1],
    [2027, 1],
    [2027, 2],
  ].map(([year = 0, month = 0]) => ({ created_at: new Date(year, month, 20).toISOString() }));
  const counts = (since: Date) =>
    referralGrowth(referrals, since, new Date(2027, 2, 31)).map(({ month, referrals }) => [
      month.getMonth() + 1,
      referrals,
    ]);
  const rest = [7, 8, 9, 10, 11, 12, 1].map((month) => [month, 0]);
  expect(counts(new Date(2026, 0))).toEqual([[6, 1], ...rest, [2, 2], [3, 1]]);
  // A later start empties the older months but keeps them in the result.
  expect(counts(new Date(2027, 2))).toEqual([[6, 0], ...rest, [2, 0], [3, 1]]);
});
