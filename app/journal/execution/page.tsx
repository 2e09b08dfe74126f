/*
 * Names the execution analysis of the journal, whose address has an extra "analytics" part:
 * "journal/analytics/execution".
 */
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Execution Analysis",
    description:
      "Evaluate how closely you followed signals — breakdowns by execution status, deviation reasons, and impact on P&L.",
    robots: "noindex, nofollow",
  });

export { ExecutionAnalysisPage as default } from "~/journal/execution/execution-analysis-page";
