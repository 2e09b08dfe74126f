/*
 * Draws the dashboard's title, its actions and four figures about recent signals. The Pro button
 * only reports a press through onProMode; whether the mode is on comes back from the parent.
 * RecentFigures computes its numbers from the recent prop and keeps "still being read" (undefined)
 * apart from "couldn't be read" (null) all the way to the tiles.
 */
import { LayoutDashboard, Lock, Zap } from "lucide-react";
import { LocaleLink } from "~/core/locale/locale-link";
import { useSafeTranslations } from "~/core/translation";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { grouped } from "~/ui/format/counts";
import { PageHeader } from "~/ui/page-header";
import { PulsingDot } from "~/ui/pulsing-dot";
import { recentFigures, winRateVariant } from "./recent-figures";
import type { RecentSignals } from "./recent-signals";

interface DashboardHeaderProps {
  name: string;
  /** Undefined while they are being read, null when they couldn't be read. */
  recent: RecentSignals | null | undefined;
  /** Undefined until the membership is known, so that nobody who pays is sent to the plans. */
  isProUser: boolean | undefined;
  isProMode: boolean;
  /**
   * Also called for users without Pro, since the button is disabled only while the membership is
   * unknown. The handler has to tell the two apart.
   */
  onProMode: () => void;
}

export function DashboardHeader({ name, recent, isProUser, isProMode, onProMode }: DashboardHeaderProps) {
  const t = useSafeTranslations("dashboard");
  // The mode alone isn't enough: if isProMode is true but isProUser is false or undefined, the
  // button doesn't look pressed.
  const isPressed = isProMode && isProUser === true;
  // Compares with false, so that the lock appears only once the user is known to have no Pro.
  // While that is undefined, the disabled button shows the Zap icon.
  const ProIcon = isProUser === false ? Lock : Zap;
  const actions = (
    <>
      <Button
        variant="outline"
        disabled={isProUser === undefined}
        aria-pressed={isPressed}
        className={cn(isPressed && "border-primary brand-tint hover:brand-tint")}
        onClick={onProMode}
      >
        <ProIcon aria-hidden />
        {t("proToggleLabel", { defaultValue: "Pro" })}
      </Button>
      <Button asChild variant="outline">
        <LocaleLink to="/notifications">{t("liveSignals", { defaultValue: "Alerts" })}</LocaleLink>
      </Button>
      <Button asChild>
        <LocaleLink to="/signals-explorer">{t("browseProviders", { defaultValue: "Browse Signals" })}</LocaleLink>
      </Button>
    </>
  );
  return (
    <Card className="space-y-3 p-3 sm:p-4">
      <PageHeader
        title={`${name}'s ${t("welcomeBack", { defaultValue: "Dashboard" })}`}
        icon={LayoutDashboard}
        actions={actions}
        className="flex-wrap items-center"
      />
      <RecentFigures recent={recent} />
    </Card>
  );
}

function RecentFigures({ recent }: Pick<DashboardHeaderProps, "recent">) {
  const t = useSafeTranslations("dashboard");
  const signals = useSafeTranslations("signals");
  // Null and undefined pass through unchanged; figures are computed only from signals that were
  // read.
  const figures = recent && recentFigures(recent);
  // Optional chaining turns null figures into undefined, which would look like "still being read".
  // The tiles that use it fall back to this value, which brings the null back.
  const unknown = recent === null ? null : undefined;
  // Null both without figures and when there is no rate to show. The tile therefore tests figures
  // first, so that loading stays undefined. A rate of 0 is shown as "0%", since the checks compare
  // with null.
  const winRate = figures?.winRate ?? null;
  // Tells how many signals the counts rest on: with 20 newest signals it says "of last 20". An
  // empty list, null and undefined all give an empty note.
  const counted = recent?.newest.length ? `of last ${recent.newest.length}` : "";
  return (
    <FigureRow className="grid-cols-4">
      <FigureTile
        label={t("activeSignals", { defaultValue: "Active" })}
        value={
          figures && (
            <>
              {grouped(figures.active)}
              <PulsingDot className="bg-buy" />
            </>
          )
        }
        note={counted}
      />
      <FigureTile
        label={signals("pending", { defaultValue: "Pending" })}
        value={figures?.pending ?? unknown}
        note={counted}
      />
      <FigureTile
        label={t("avgWinRate", { defaultValue: "Win rate" })}
        value={figures && (winRate === null ? null : `${winRate}%`)}
        note={figures?.ended ? signals("closedCount", { defaultValue: "{count} closed", count: figures.ended }) : ""}
        className={cn(winRate !== null && (winRateVariant(winRate) === "buy" ? "text-buy" : "text-sell"))}
      />
      <FigureTile
        label={t("liveMarkets", { defaultValue: "Today" })}
        value={figures?.notRunningToday ?? unknown}
        // "Not running" also counts signals that still wait for their entry.
        note={signals("closed", { defaultValue: "not running" })}
      />
    </FigureRow>
  );
}
