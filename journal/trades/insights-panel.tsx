/*
 * Shows the insights on the closed trades as a list in a folding panel that starts open. The
 * sentences are derived from the trades and their summary, both of which the caller provides, and
 * the badge tells how many trades they rest on.
 */
import { Lightbulb } from "lucide-react";
import { useMemo } from "react";
import { useSafeTranslations } from "~/core/translation";
import { Badge } from "~/ui/badge";
import { FoldingPanel } from "~/ui/folding-panel";
import { counted } from "~/ui/format/counts";
import type { TradeJournalEntry } from "../trade-journal";
import type { JournalSummary } from "../trade-statistics";
import { buildAutoInsights } from "./auto-insights";

/** What the figures say, in words. */
export function InsightsPanel({ closed, summary }: { closed: TradeJournalEntry[]; summary: JournalSummary }) {
  const t = useSafeTranslations("journal");
  // Computed again only when either prop is a new object, so this saves work only if the caller
  // keeps both stable between renders. With fewer than three trades the list is empty. The
  // sentences differ from each other, which lets them serve as keys.
  const insights = useMemo(() => buildAutoInsights(closed, summary), [closed, summary]);
  return (
    <FoldingPanel
      isOpenAtFirst
      head={
        <>
          <Lightbulb aria-hidden className="size-4 text-primary" />
          <span className="text-xs font-semibold text-foreground">{t("autoInsights")}</span>
          <Badge variant="muted">{counted(closed.length, "trade")}</Badge>
        </>
      }
    >
      <ul className="flex flex-col gap-2">
        {insights.map((insight) => (
          <li key={insight} className="flex gap-2 text-xs text-foreground">
            <Lightbulb aria-hidden className="mt-px size-3.5 shrink-0 text-primary" />
            {insight}
          </li>
        ))}
      </ul>
    </FoldingPanel>
  );
}
