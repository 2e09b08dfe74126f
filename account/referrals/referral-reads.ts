/*
 * Query options for a user's referral code, the people they referred, and which of those are
 * activated. The last builds on the second: activatedReferrals takes the referrals that
 * ownReferrals read.
 */
import { queryOptions, skipToken } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { allRows, inLots, oneOrNone } from "~/core/backend/rows";
import type { Referral } from "./referral-rules";

export const ownReferralCode = (userId: string) =>
  queryOptions({
    queryKey: ["my-referral-code", userId],
    meta: { shows: ["profiles"] },
    queryFn: async () => {
      const profiles = getBackendClient().from("profiles");
      const profile = await oneOrNone(profiles.select("referral_code").eq("user_id", userId).maybeSingle());
      // A missing profile and an empty code both become null, as a query function mustn't return
      // undefined.
      return profile?.referral_code || null;
    },
  });

export const ownReferrals = (userId: string) =>
  queryOptions({
    queryKey: ["my-referrals", userId],
    meta: { shows: ["referrals"] },
    // Read in ranges. The second order, by id, fixes the place of rows with the same created_at,
    // so none is repeated or skipped between ranges.
    queryFn: () =>
      allRows<Referral>((from, to) =>
        getBackendClient()
          .from("referrals")
          .select("id, referred_id, status, created_at, converted_at")
          .eq("referrer_id", userId)
          .order("created_at", { ascending: false })
          .order("id")
          .range(from, to),
      ),
  });

/**
 * Those who have posted a signal with a stop loss and a target. The read asks for the ratio of the two, which exists
 * only where both do, because premium signals hide the levels themselves.
 */
async function readActivated(userIds: string[]): Promise<ReadonlySet<string>> {
  // The inner join drops providers without a matching signal; one signal each is enough to prove
  // it.
  const providers = await inLots(userIds, (some) =>
    getBackendClient()
      .from("providers")
      .select("user_id, signals!inner(id)")
      .in("user_id", some)
      .not("signals.rr_ratio", "is", null)
      .limit(1, { referencedTable: "signals" }),
  );
  return new Set(providers.flatMap(({ user_id }) => user_id ?? []));
}

/**
 * The ids are part of the key, so a new referral causes a new read. With nobody to ask about,
 * skipToken keeps the query from running.
 */
export function activatedReferrals(userId: string, referrals: Referral[] | undefined) {
  const people = (referrals ?? []).flatMap(({ referred_id }) => referred_id ?? []);
  return queryOptions({
    queryKey: ["activated-referrals", userId, people.join()],
    meta: { shows: ["providers", "signals"] },
    queryFn: people.length > 0 ? () => readActivated(people) : skipToken,
  });
}
