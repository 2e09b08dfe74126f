/*
 * Lists the signals that are worth sizing, one row each, under a row of heads and above a summary
 * of the risk budget. Rows and summary draw on the same trader settings, so a changed account size
 * shows in both. A press on a row opens the page of its signal.
 */
import { useLocaleRouter } from "~/core/locale/navigation";
import { useActionableSignals } from "~/feed/actionable/use-actionable-signals";
import { dollars } from "~/ui/format/money";
import { columns, ExecutionAssistRow } from "./execution-assist-row";
import { useProTraderSettings } from "./trader-settings";

/** How much to trade of what is running or about to start. */
export function ExecutionAssistTable() {
  const { push } = useLocaleRouter();
  const { settings, riskBudget } = useProTraderSettings();
  const { signals } = useActionableSignals("all", 6);
  // Pending signals are dropped after the hook has answered, so fewer rows may show than it
  // returned.
  const sized = signals.filter(({ _displayStatus }) => _displayStatus !== "pending");
  // Without rows, the heads and the budget go too, instead of framing an empty list.
  if (sized.length === 0) return null;

  return (
    <div className="rounded-sm border">
      <div aria-hidden className={`${columns} border-b py-2 text-10 text-muted-foreground *:not-first:text-right`}>
        <span>Signal</span>
        <span>Size</span>
        <span>Risk</span>
        <span>SL %</span>
        <span>R:R</span>
      </div>
      <ul className="divide-y">
        {sized.map((signal) => (
          <li key={signal.id}>
            <ExecutionAssistRow
              signal={signal}
              accountSize={settings.accountSize}
              riskPercent={settings.riskPerTrade}
              onClick={() => push(`/signals/${signal.id}`)}
            />
          </li>
        ))}
      </ul>
      <div className="border-t px-3 py-2 text-xs text-muted-foreground">
        <p className="flex justify-between gap-3">
          Risk budget
          <span className="figure font-semibold text-foreground">
            {dollars(riskBudget, 0)}/trade · {dollars(settings.accountSize, 0)} acct
          </span>
        </p>
        <p>Sizes are in units, not in lots</p>
      </div>
    </div>
  );
}
