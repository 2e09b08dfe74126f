import { Wordmark } from "~/ui/wordmark";
import type { WeeklyEmailDraft } from "./weekly-report";
import { WeeklyReportFigures } from "./weekly-report-figures";

/** The mail as subscribers will get it. */
export const WeeklyReportPreview = ({ draft, commentary }: { draft: WeeklyEmailDraft; commentary: string }) => (
  <section aria-label="Email Preview" className="overflow-hidden rounded-lg border">
    <h3 className="border-b bg-secondary/50 px-4 py-2 text-xs font-medium text-muted-foreground">Email Preview</h3>
    <div className="mx-auto flex max-w-xl flex-col gap-4 p-4 sm:p-6">
      <div className="text-center">
        <Wordmark />
        <h3 className="mt-1 text-base font-semibold text-foreground">Weekly Signal Report</h3>
      </div>
      <WeeklyReportFigures draft={draft} names={["W/L", "P&L"]} />
      {commentary && (
        <div className="border-l-2 border-primary pl-3">
          <p className="text-xs font-semibold text-foreground">📝 Provider Commentary</p>
          <p className="mt-1 text-xs leading-relaxed wrap-anywhere whitespace-pre-wrap text-muted-foreground">
            {commentary}
          </p>
        </div>
      )}
    </div>
  </section>
);
