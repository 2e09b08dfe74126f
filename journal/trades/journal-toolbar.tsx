/*
 * Puts the export and analytics buttons above the journal and decides from the user's plan what
 * each one does. Export opens a menu that is loaded on demand, and analytics leads to its own
 * page. Where the plan doesn't include one of them, its button shows a lock and goes to the
 * pricing page.
 */
import { ChartNoAxesCombined, Lock } from "lucide-react";
import { usePlatformFeatures } from "~/core/entitlements/use-platform-features";
import { late } from "~/core/late";
import { LateMenu } from "~/core/late-menu";
import { useLocaleRouter } from "~/core/locale/navigation";
import { useSafeTranslations } from "~/core/translation";
import { Button } from "~/ui/button";
import type { TradeJournalEntry } from "../trade-journal";
import { ExportButton } from "./export-button";

/**
 * Made once for the module, not on each render. A static import of the menu would pull the export
 * code into the page's own script.
 */
const exportMenu = late(() => import("./export-menu").then((file) => file.ExportMenu));

interface JournalToolbarProps {
  closed: TradeJournalEntry[];
  /** Until the trades are read, an export would be an empty file. */
  isUnread: boolean;
}

/** Export and analytics belong to a membership; without it both lead to the plans. */
export function JournalToolbar({ closed, isUnread }: JournalToolbarProps) {
  const t = useSafeTranslations("journal");
  const { push } = useLocaleRouter();
  // Two separate rights: a user may have the export while analytics is still locked.
  const { isTraderOrAbove, isProUser } = usePlatformFeatures();
  const AnalyticsIcon = isProUser ? ChartNoAxesCombined : Lock;
  // `disabled` and the class come after the spread, so they win over what LateMenu passes. The
  // locked button stays enabled while trades are unread, since it only navigates.
  return (
    <>
      {isTraderOrAbove ? (
        <LateMenu
          script={exportMenu}
          button={(props) => <ExportButton {...props} disabled={isUnread} className="max-sm:px-2" />}
        >
          {(ExportMenu) => <ExportMenu closed={closed} />}
        </LateMenu>
      ) : (
        <ExportButton isLocked onClick={() => push("/pricing")} className="max-sm:px-2" />
      )}
      <Button
        variant={isProUser ? "default" : "outline"}
        className="max-sm:px-2"
        onClick={() => push(isProUser ? "/journal/analytics/performance" : "/pricing")}
      >
        <AnalyticsIcon aria-hidden />
        {t("viewAnalytics")}
      </Button>
    </>
  );
}
