/*
 * Shows four figures about a user's follows and copied signals as a row of tiles, all from one
 * query, so they load and fail together.
 */
import { useQuery } from "@tanstack/react-query";
import { CalendarDays, Copy, type LucideIcon, TrendingUp, Users } from "lucide-react";
import type { ReactNode } from "react";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { dateText } from "~/ui/format/dates";
import { subscriptionStats } from "./subscription-stats";

export function SubscriptionStatsRow({ userId }: { userId: string }) {
  const { data, isError } = useQuery(subscriptionStats(userId));
  // Tells a failed read (null) from one still under way (undefined). It only fills in for a
  // missing value: a count of 0 passes `??` unchanged, and figures read earlier stay when a later
  // read fails.
  const unknown = isError ? null : undefined;
  // "New" stands for a user without a follow. Without the check for `data`, it would also show
  // during loading.
  const tiles: [icon: LucideIcon, label: string, value: ReactNode, note?: string][] = [
    [Users, "Following", data?.followedProviders],
    [Copy, "Signals Copied", data?.totalSignalsCopied],
    [TrendingUp, "This Month", data?.signalsThisMonth],
    [
      CalendarDays,
      "Member Since",
      data && (data.memberSince ? dateText(data.memberSince, "MMM yyyy") : "New"),
      "From your first follow",
    ],
  ];
  return (
    <FigureRow>
      {tiles.map(([Icon, label, value, note]) => (
        <FigureTile
          key={label}
          note={note}
          value={value ?? unknown}
          label={
            <span className="flex items-center gap-1.5">
              <Icon aria-hidden className="size-3.5" />
              {label}
            </span>
          }
        />
      ))}
    </FigureRow>
  );
}
