import { queryOptions } from "@tanstack/react-query";
import { isCompleted } from "~/admin/growth/campaigns/referral-results";
import { shareOf } from "~/admin/share-of";
import { getBackendClient } from "~/core/backend/client";
import { allByKey } from "~/core/backend/rows";

export interface GrowthRows {
  profiles: { created_at: string; last_visit_at: string | null }[];
  /** How many people finished it. */
  onboarded: number;
  leads: { subscribed_at: string }[];
  referrals: { status: string; converted_at: string | null }[];
}

/** Read whole, so that another range asks for nothing. */
export const growthRows = queryOptions({
  queryKey: ["growth-figures"],
  meta: { shows: ["profiles", "user_preferences", "email_subscribers", "referrals"] },
  queryFn: async (): Promise<GrowthRows> => {
    const client = getBackendClient();
    const [profiles, onboarded, leads, referrals] = await Promise.all([
      allByKey("id", () => client.from("profiles").select("id, created_at, last_visit_at")),
      allByKey("user_id", () => client.from("user_preferences").select("user_id").eq("onboarding_completed", true)),
      allByKey("id", () => client.from("email_subscribers").select("id, subscribed_at")),
      allByKey("id", () => client.from("referrals").select("id, status, converted_at")),
    ]);
    return { profiles, onboarded: onboarded.length, leads, referrals };
  },
  staleTime: 60_000,
  refetchOnMount: true,
  // Rows in their tens of thousands take long to compare.
  structuralSharing: false,
});

export type GrowthRange = "7d" | "30d" | "90d";

const daysOf: Record<GrowthRange, number> = { "7d": 7, "30d": 30, "90d": 90 };

const day = 86_400_000;

const wholePercent = (part: number, whole: number): number => Math.round(shareOf(part, whole));

export type GrowthMetrics = ReturnType<typeof growthMetrics>;

export function growthMetrics({ profiles, onboarded, leads, referrals }: GrowthRows, range: GrowthRange, now: Date) {
  const start = new Date(now.getFullYear(), now.getMonth(), now.getDate() - daysOf[range]);
  const isInRange = (time: string) => new Date(time) >= start;
  const idleTimes = profiles.flatMap(({ last_visit_at }) =>
    last_visit_at ? [now.getTime() - new Date(last_visit_at).getTime()] : [],
  );
  const wauCount = idleTimes.filter((idle) => idle <= 7 * day).length;
  const churnedCount = idleTimes.filter((idle) => idle > 14 * day && idle < 90 * day).length;
  const completed = referrals.filter(isCompleted);
  return {
    totalUsers: profiles.length,
    newUsers: profiles.filter(({ created_at }) => isInRange(created_at)).length,
    onboardedCount: onboarded,
    onboardedShare: wholePercent(onboarded, profiles.length),
    dauCount: idleTimes.filter((idle) => idle <= day).length,
    wauCount,
    churnedCount,
    /** In percent; nobody has left where nobody is. */
    churnRate: wauCount > 0 ? wholePercent(churnedCount, wauCount + churnedCount) : 0,
    totalLeads: leads.filter(({ subscribed_at }) => isInRange(subscribed_at)).length,
    totalReferrals: referrals.length,
    completedReferrals: completed.length,
    referralConvRate: wholePercent(completed.length, referrals.length),
  };
}
