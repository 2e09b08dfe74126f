/*
 * Reads the platform's health checks and shows an overall score above one row for each check. The
 * query delivers checks that are already rated, so this page only computes the score and picks the
 * looks. Score card and rows share one table of icons, words and colours by status, which keeps a
 * status looking the same in both.
 */
import { useQuery } from "@tanstack/react-query";
import { CircleCheck, CircleX, HeartPulse, type LucideIcon, TriangleAlert } from "lucide-react";
import { AdminPage } from "~/admin/admin-page";
import { RefreshButton } from "~/admin/refresh-button";
import { Badge } from "~/ui/badge";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { Progress } from "~/ui/progress";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { OutdatedNote } from "../outdated-note";
import { type HealthCheck, type HealthStatus, healthScore } from "./health-checks";
import { platformHealth } from "./platform-health";

/**
 * The score is computed from the very rows that are listed below it, so the two can't disagree,
 * even while an older result is still shown. Five placeholders stand in for the five checks, which
 * keeps the layout steady while loading.
 */
export function PlatformHealthPage() {
  const checks = useQuery(platformHealth);
  return (
    <AdminPage
      title="Platform Health"
      subtitle="System status and health monitoring"
      icon={HeartPulse}
      actions={<RefreshButton reads={[checks]} />}
    >
      <OutdatedNote query={checks} />
      <QueryView query={checks} loading={[1, 2, 3, 4, 5].map((check) => <Skeleton key={check} className="h-18" />)}>
        {(rows) => (
          <>
            <ScoreCard score={healthScore(rows)} />
            <ul className="flex flex-col gap-3">
              {rows.map((check) => (
                <CheckRow key={check.label} check={check} />
              ))}
            </ul>
          </>
        )}
      </QueryView>
    </AdminPage>
  );
}

interface StatusLook {
  word: string;
  icon: LucideIcon;
  /**
   * Text colour of the icon and the badge. The badge's border follows it through border-current.
   */
  ink: string;
  /** The background of its row. */
  tint: string;
  /**
   * Colours the direct child of the progress element, hence the child selector in each value.
   */
  bar: string;
}

/**
 * Keyed by every status, so that a new one doesn't compile until it has a look. The empty tint
 * leaves a healthy row with the card's own background.
 */
const statusLooks: Record<HealthStatus, StatusLook> = {
  healthy: { word: "Healthy", icon: CircleCheck, ink: "text-success", tint: "", bar: "*:bg-success" },
  warning: {
    word: "Warning",
    icon: TriangleAlert,
    ink: "text-warning",
    tint: "border-warning/40 bg-linear-to-r from-warning/8 to-warning/8",
    bar: "*:bg-warning",
  },
  critical: {
    word: "Critical",
    icon: CircleX,
    ink: "text-destructive",
    tint: "border-destructive/40 bg-linear-to-r from-destructive/8 to-destructive/8",
    bar: "*:bg-destructive",
  },
};

/**
 * Five checks give steps of 20, so one unhealthy check (80) still counts as healthy, two (60) as a
 * warning and three (40) as critical. The score doesn't weigh severity: a critical check lowers it
 * no more than a warning does.
 */
function scoreStatus(score: number): HealthStatus {
  if (score >= 80) return "healthy";
  return score >= 50 ? "warning" : "critical";
}

function ScoreCard({ score }: { score: number }) {
  const { icon: Icon, ink, bar } = statusLooks[scoreStatus(score)];
  return (
    <Card className="p-4 sm:p-5">
      <div className="flex items-center gap-3">
        <Icon aria-hidden className={cn("size-8 shrink-0", ink)} />
        <div>
          <h2 className="text-xs font-medium text-muted-foreground">Overall Health Score</h2>
          <p className="figure text-2xl font-bold text-foreground">{score}%</p>
        </div>
      </div>
      <Progress aria-label="Overall Health Score" value={score} className={cn("mt-4 h-2", bar)} />
    </Card>
  );
}

/**
 * Shows two icons: the large one for the status and the small one for the subject of the check.
 * Both are hidden from assistive technology, which gets the status from the badge's word.
 */
function CheckRow({ check: { label, icon: Icon, status, detail } }: { check: HealthCheck }) {
  const { icon: StatusIcon, word, ink, tint } = statusLooks[status];
  return (
    <li>
      <Card className={cn("flex items-center gap-3 p-3 sm:px-4", tint)}>
        <StatusIcon aria-hidden className={cn("size-5 shrink-0", ink)} />
        <div className="min-w-0 flex-1">
          <h2 className="flex items-center gap-1.5 text-sm font-semibold text-foreground">
            <Icon aria-hidden className="size-3.5 shrink-0 text-muted-foreground" />
            {label}
          </h2>
          <p className="mt-0.5 text-xs text-muted-foreground">{detail}</p>
        </div>
        <Badge variant="outline" className={cn("border-current/30", ink)}>
          {word}
        </Badge>
      </Card>
    </li>
  );
}
