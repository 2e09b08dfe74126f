import { queryOptions } from "@tanstack/react-query";
import { newestRows } from "~/admin/newest-rows";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { rowsOf } from "~/core/backend/rows";

export type ReferralProgram = Tables<"referral_programs">;

export const referralPrograms = newestRows("referral_programs", ["referral-programs"]);

/** The five largest earnings from referrals. A provider may hold several of them. */
export const topReferrers = queryOptions({
  queryKey: ["top-referrers"],
  meta: { shows: ["provider_earnings", "providers"] },
  queryFn: () =>
    rowsOf(
      getBackendClient()
        .from("provider_earnings")
        .select("id, user_id, amount, providers(name)")
        .eq("type", "referral")
        .order("amount", { ascending: false, nullsFirst: false })
        .limit(5),
    ),
  refetchOnMount: "always",
});

export type Referrer = Awaited<ReturnType<NonNullable<typeof topReferrers.queryFn>>>[number];

export const rewardTypes = { credits: "Credits", percentage: "Percentage Off", fixed: "Fixed Amount" };
