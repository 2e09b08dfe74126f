import { LocaleLink } from "~/core/locale/locale-link";
import { Card } from "~/ui/card";
import { timeAgo } from "~/ui/format/dates";
import { DirectionBadge } from "../direction-badge";
import type { RelatedSignal } from "./related-signals";

type RelatedSignalsListProps = { signals: RelatedSignal[]; provider: string | null | undefined };

export const NoRelatedSignals = () => (
  <p className="rounded-lg border border-dashed px-3 py-8 text-center text-xs text-muted-foreground">
    No other signals from this provider yet.
  </p>
);

export function RelatedSignalsList({ signals, provider }: RelatedSignalsListProps) {
  return (
    <Card>
      <h2 className="border-b px-3 py-2.5 text-sm font-semibold">Recent signals from {provider || "this provider"}</h2>
      <ul className="divide-y">
        {signals.map((signal) => (
          <li key={signal.id}>
            <LocaleLink
              to={`/signals/${signal.id}`}
              className="flex items-center gap-2.5 px-3 py-2.5 text-xs transition-colors hover:bg-secondary/50 focus-visible:-outline-offset-2"
            >
              <span className="min-w-18 font-mono text-xs font-bold text-foreground">{signal.asset}</span>
              <span className="min-w-10">
                <DirectionBadge direction={signal.direction} />
              </span>
              <span className="text-muted-foreground">{signal.status}</span>
              <span className="ml-auto text-right text-muted-foreground">{timeAgo(signal.created_at)}</span>
            </LocaleLink>
          </li>
        ))}
      </ul>
    </Card>
  );
}
