/*
 * Reads the completed payments summed by day and by month, and the members who joined or ended by
 * month, then shapes them for the charts and the export. The three reads run side by side under
 * one `now`, and if one fails the whole query fails. `RevenueRange` and `RevenueCourse` are
 * derived from the code, so they follow a change to the table of ranges or to the returned object.
 */
import { queryOptions } from "@tanstack/react-query";
import { subDays } from "date-fns/subDays";
import { lastDays, lastMonths, readersZone } from "~/admin/day-bounds";
import { totalOf } from "~/admin/total-of";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";
import { rightNow } from "~/ui/clock";
import { dateText } from "~/ui/format/dates";
import { sumMoney } from "../sum-money";
import { volumeByDay, volumesOf } from "../volume-by-day";

export const rangeDays = { "7d": 7, "30d": 30, "90d": 90, "1y": 365 };

export type RevenueRange = keyof typeof rangeDays;

const completed = (by: "day" | "month", since: Date | undefined) =>
  sumMoney(["payment_transactions"], { by, since, statuses: ["completed"] });

async function readCourse(range: RevenueRange) {
  // Taken once, so that the bounds of the reads and the buckets they are sorted into can't fall on
  // different sides of midnight.
  const now = rightNow();
  // The oldest month comes first, which is why `months[0]` can serve as the start of the monthly
  // sum.
  const months = lastMonths(6, now);
  const [daily, monthly, members] = await Promise.all([
    completed("day", subDays(now, rangeDays[range])),
    completed("month", months[0]),
    rowsOf(getBackendClient().rpc("members_by_month", readersZone())),
  ]);
  const revenue = volumesOf(monthly, months);
  // `volumesOf` adds up a field called `amount`, so the counts are passed under that name. The
  // results line up with `months` by index.
  const newSubs = volumesOf(
    members.map(({ since, joined }) => ({ since, amount: joined })),
    months,
  );
  const churned = volumesOf(
    members.map(({ since, ended }) => ({ since, amount: ended })),
    months,
  );
  // One day more than the range: seven days back from noon on the 31st is noon on the 24th, and
  // that span touches eight dates.
  return {
    revenueByDay: volumeByDay(daily, lastDays(rangeDays[range] + 1, now)),
    monthlyData: months.map((month, at) => ({
      month,
      label: dateText(month, "MMM yyyy"),
      revenue: revenue[at] ?? 0,
      newSubs: newSubs[at] ?? 0,
      churned: churned[at] ?? 0,
    })),
    /** Members whose plan has ended, at any time. */
    lapsed: totalOf(members, ({ ended }) => ended),
  };
}

export type RevenueCourse = Awaited<ReturnType<typeof readCourse>>;

/** What came in by day and by month, and who came and left meanwhile. */
export const revenueCourse = (range: RevenueRange) =>
  queryOptions({
    queryKey: ["admin-revenue-metrics", range],
    meta: { shows: ["profiles", "payment_transactions"] },
    queryFn: () => readCourse(range),
    refetchOnMount: "always",
  });
