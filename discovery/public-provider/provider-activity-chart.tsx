/*
 * Draws how many ideas a provider had in each recent month. The outer component runs the query and
 * the inner one turns its result into a total and bars, so the inner one can rely on having data.
 * If the read fails nothing is drawn.
 */
import { useQuery } from "@tanstack/react-query";
import { Card, CardContent, CardHeader, CardTitle } from "~/ui/card";
import { cn } from "~/ui/cn";
import { counted } from "~/ui/format/counts";
import { QueryView } from "~/ui/query-view";
import { barHeights, type MonthActivity } from "./monthly-activity";
import { providerActivity } from "./public-reads";

/**
 * The query is created right in the prop, yet it is still a hook: it has to run on every render
 * and can't be moved behind a condition.
 */
export const ProviderActivityChart = ({ providerId }: { providerId: string }) => (
  <QueryView
    query={useQuery(providerActivity(providerId))}
    // As high as the chart, so that nothing moves when it comes.
    loading={<div className="h-58" />}
    failed={null}
  >
    {(activity) => <Activity activity={activity} />}
  </QueryView>
);

function Activity({ activity }: { activity: MonthActivity[] }) {
  // Heights and months belong together by position, so neither list may be sorted or filtered on
  // its own. Counts of 50, 200 and 2 give 25, 100 and 3 percent. A month without ideas also gets
  // 3, but in a muted colour and without a figure.
  const heights = barHeights(activity);
  const total = activity.reduce((sum, { count }) => sum + count, 0);
  // To a screen reader the bars are one image, read out as "Feb: 2, Mar: 0" and so on. The six
  // columns match the six months that `monthlyActivity` returns; change both together. The padding
  // on top leaves room for the figure, which sits above its bar even at full height.
  return (
    <Card>
      <CardHeader className="flex-row items-baseline justify-between">
        <CardTitle>Activity — Last 6 Months</CardTitle>
        <span className="shrink-0 text-xs text-muted-foreground">{counted(total, "idea")}</span>
      </CardHeader>
      <CardContent className="space-y-3">
        <div
          role="img"
          aria-label={activity.map(({ label, count }) => `${label}: ${count}`).join(", ")}
          className="grid grid-cols-6 gap-2 pt-4 sm:gap-4"
        >
          {activity.map(({ month, label, count }, at) => (
            <div key={month} className="text-center">
              <div className="relative mx-auto h-28 max-w-14">
                <div
                  style={{ height: `${heights[at]}%` }}
                  className={cn(
                    "absolute inset-x-0 bottom-0 rounded-t-sm",
                    count > 0 ? "bg-primary" : "bg-muted-foreground/30",
                  )}
                >
                  {count > 0 && (
                    <span className="figure absolute inset-x-0 bottom-full pb-0.5 text-xs font-semibold text-foreground">
                      {count}
                    </span>
                  )}
                </div>
              </div>
              <p className="mt-1.5 text-10 text-muted-foreground">{label}</p>
            </div>
          ))}
        </div>
        <p className="text-xs text-muted-foreground">Activity metrics only — not indicative of trading performance</p>
      </CardContent>
    </Card>
  );
}
