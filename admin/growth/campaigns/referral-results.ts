import { queryOptions } from "@tanstack/react-query";
import { lastMonths, startOf } from "~/admin/day-bounds";
import { nameOf, peopleOf } from "~/admin/people-of";
import { shareOf } from "~/admin/share-of";
import { totalOf } from "~/admin/total-of";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { allFromNewest } from "~/core/backend/rows";
import { rightNow } from "~/ui/clock";

export type Referral = Pick<
  Tables<"referrals">,
  "id" | "referrer_id" | "status" | "converted_at" | "reward_amount" | "created_at"
>;

/** Whether the invited person has signed up, or has even paid. */
export const isCompleted = ({ status, converted_at }: Pick<Referral, "status" | "converted_at">): boolean =>
  status === "completed" || converted_at !== null;

const shownReferrers = 5;

/** The results of all invitations, and who has earned most by them. */
export function referralResults(referrals: readonly Referral[]) {
  const earnings = new Map<string, number>();
  for (const { referrer_id, reward_amount } of referrals) {
    earnings.set(referrer_id, (earnings.get(referrer_id) ?? 0) + (reward_amount ?? 0));
  }
  return {
    total: referrals.length,
    conversionRate: shareOf(referrals.filter(isCompleted).length, referrals.length),
    bonuses: totalOf(referrals, ({ reward_amount }) => reward_amount),
    referrers: earnings.size,
    top: [...earnings]
      .map(([id, amount]) => ({ id, amount }))
      .sort((a, b) => b.amount - a.amount)
      .slice(0, shownReferrers),
  };
}

const shownMonths = 10;

/** How many people were invited in each of the last months of the reader's calendar. */
export function referralGrowth(referrals: readonly Pick<Referral, "created_at">[], since: Date, now = rightNow()) {
  const times = referrals.map(({ created_at }) => new Date(created_at)).filter((time) => time >= since);
  return lastMonths(shownMonths, now).map((month) => ({
    month,
    referrals: times.filter((time) => +startOf(new Date(time.getFullYear(), time.getMonth())) === +month).length,
  }));
}

/** The results of one program. Without one, those of all invitations, also from before there were programs. */
export const programResults = (program?: string) =>
  queryOptions({
    queryKey: ["referral-results", program],
    meta: { shows: ["referrals", "profiles"] },
    queryFn: async () => {
      const columns = "id, referrer_id, status, converted_at, reward_amount, created_at";
      const referrals = await allFromNewest(() => {
        const all = getBackendClient().from("referrals").select(columns);
        return program ? all.eq("program_id", program) : all;
      });
      const { top, ...figures } = referralResults(referrals);
      const people = await peopleOf(top.map(({ id }) => id));
      return {
        ...figures,
        referrals,
        top: top.map((referrer) => ({ ...referrer, name: nameOf(people.get(referrer.id), "Unknown") })),
      };
    },
    refetchOnMount: "always",
  });
