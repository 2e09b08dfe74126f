/*
 * Works out the moderation figures of the last 30 days from flagged items and appeals.
 * `moderationStatistics` reads both tables, puts the items in order and passes them to
 * `moderationStats`, a calculation that touches no backend and takes the present as a parameter.
 * Statuses tell decided rows from waiting ones, and the two time stamps give the time a review
 * took.
 */
import { queryOptions } from "@tanstack/react-query";
import { subDays } from "date-fns/subDays";
import { lastDays, startOf } from "~/admin/day-bounds";
import { shareOf } from "~/admin/share-of";
import { tally } from "~/admin/tally";
import { withStatus } from "~/admin/with-status";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { allFromNewest } from "~/core/backend/rows";
import { rightNow } from "~/ui/clock";
import { shortDay } from "~/ui/format/dates";
import { approvalRate } from "../review-figures";
import { isWaiting } from "./moderation-queue";

type Reviewed = { created_at: string; reviewed_at: string | null; status: string };

export type FlaggedItem = Reviewed & Pick<Tables<"moderation_queue">, "categories" | "severity" | "content_type">;

const windowDays = 30;
/**
 * Today and the 14 days before it. It must stay within `windowDays`, or the first days would show
 * zeros for lack of rows.
 */
const trendDays = 15;
const minute = 60_000;

/** The average time from an entry to its decision; 0 without any decision. */
function averageMinutes(rows: Reviewed[]): number {
  // A row without `reviewed_at` gives no entry and does not count in the divisor: 30 minutes, 60
  // minutes and one open row average 45, not 30.
  const times = rows.flatMap(({ created_at, reviewed_at }) =>
    reviewed_at ? [(Date.parse(reviewed_at) - Date.parse(created_at)) / minute] : [],
  );
  return times.length === 0 ? 0 : times.reduce((sum, time) => sum + time, 0) / times.length;
}

/** How many items were flagged on each of the last days of the calendar, up to today. */
function dailyTrend(items: FlaggedItem[], now: Date) {
  // Worked out once per item, outside the loop over the days. Comparing starts of local days, not
  // spans of 24 hours, keeps days of 23 or 25 hours right.
  const days = items.map((item) => ({ ...item, day: startOf(new Date(item.created_at)).getTime() }));
  return lastDays(trendDays, now).map((day) => {
    // Compared as numbers, because two `Date` objects for the same moment are not equal under
    // `===`.
    const flagged = days.filter((item) => item.day === day.getTime());
    return {
      label: shortDay(day),
      flagged: flagged.length,
      approved: withStatus(flagged, "approved").length,
      rejected: withStatus(flagged, "rejected").length,
    };
  });
}

/** The figures of flagged content and of the appeals against it. `items` have to come oldest first. */
export function moderationStats(items: FlaggedItem[], appeals: Reviewed[], now = rightNow()) {
  const approved = withStatus(items, "approved").length;
  const rejected = withStatus(items, "rejected").length;
  const approvedAppeals = withStatus(appeals, "approved").length;
  const rejectedAppeals = withStatus(appeals, "rejected").length;
  // The two rates of the items have different bases. One approved, two rejected and two waiting
  // items give a false positive rate of 1 in 3, the decided ones, and a detection rate of 2 in 5,
  // all of them.
  return {
    totalFlagged: items.length,
    pendingReview: items.filter(isWaiting).length,
    approved,
    rejected,
    falsePositiveRate: approvalRate(approved, rejected),
    detectionRate: shareOf(rejected, items.length),
    /** In minutes. */
    avgReviewTime: averageMinutes(items),
    byCategory: tally(items.flatMap(({ categories }) => categories)).sort(([, one], [, other]) => other - one),
    bySeverity: tally(items.map(({ severity }) => severity)),
    byContentType: tally(items.map(({ content_type }) => content_type)),
    dailyTrend: dailyTrend(items, now),
    totalAppeals: appeals.length,
    pendingAppeals: withStatus(appeals, "pending").length,
    approvedAppeals,
    rejectedAppeals,
    appealApprovalRate: approvalRate(approvedAppeals, rejectedAppeals),
    /** In hours. */
    avgAppealReviewTime: averageMinutes(appeals) / 60,
    /**
     * In percent, and sometimes above 100: an approved appeal can be about something that was rejected before these
     * days.
     */
    overturnRate: shareOf(approvedAppeals, rejected),
  };
}

/**
 * Taken from the return value, so renaming a figure shows up as a type error where the panel uses
 * it.
 */
export type ModerationStats = ReturnType<typeof moderationStats>;

export const moderationStatistics = queryOptions({
  queryKey: ["moderation-stats"],
  meta: { shows: ["moderation_queue", "content_appeals"] },
  queryFn: async () => {
    // One moment for both reads, so items and appeals cover the same window.
    const since = subDays(rightNow(), windowDays);
    const client = getBackendClient();
    const [items, appeals] = await Promise.all([
      allFromNewest(() =>
        client
          .from("moderation_queue")
          .select("id, created_at, reviewed_at, status, categories, severity, content_type")
          .gte("created_at", since.toISOString()),
      ),
      allFromNewest(() =>
        client
          .from("content_appeals")
          .select("id, created_at, reviewed_at, status")
          .gte("created_at", since.toISOString()),
      ),
    ]);
    // The rows come newest first, and `moderationStats` wants the items the other way round. The
    // appeals are only counted and averaged, for which order does not matter.
    return moderationStats(items.reverse(), appeals);
  },
  refetchInterval: 60_000,
  refetchOnMount: "always",
});
