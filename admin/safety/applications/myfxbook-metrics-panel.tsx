/*
 * Shows the trading account that belongs to an application: whether it is verified, a link to its
 * profile and its stored figures. The figures come as JSON of no certain shape, so metricsIn first
 * picks out the numbers it knows, and Metrics then fills in a text for each that is missing. The
 * link appears only if isMyfxbookUrl accepts the address.
 */
import { BadgeCheck, Clock, ExternalLink, Link2Off } from "lucide-react";
import type { Json } from "~/core/backend/database.gen";
import { isMyfxbookUrl } from "~/provider/application/verify-myfxbook-account";
import { Button } from "~/ui/button";
import { EmptyState } from "~/ui/empty-state";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { grouped } from "~/ui/format/counts";
import { plainPercent } from "~/ui/format/percent";

/** The figures of an account that the console shows; each may be missing. */
const names = ["gain", "monthly", "drawdown", "wonTradesPercent", "trades", "profitFactor", "balance"] as const;

/**
 * Made from the list of names, so a name added there is also read from the JSON. To be seen, it
 * needs a tile in Metrics too.
 */
type MyfxbookMetrics = Partial<Record<(typeof names)[number], number>>;

/**
 * Null means that nothing usable is stored, and the panel then says that metrics come after
 * verification. An object without a known figure gives an empty object instead, and the tiles
 * appear with their fallbacks.
 */
function metricsIn(stored: Json): MyfxbookMetrics | null {
  // Null and arrays are objects to typeof too, so both are ruled out by name.
  if (typeof stored !== "object" || stored === null || Array.isArray(stored)) return null;
  // Each name yields one pair or none, and flatMap joins them. From { gain: 12.5, trades: "40",
  // other: 1 } only { gain: 12.5 } is left: "40" is a string, and other isn't in the list.
  return Object.fromEntries(names.flatMap((name) => (typeof stored[name] === "number" ? [[name, stored[name]]] : [])));
}

/**
 * A missing percentage reads "0%", whatever the decimals.
 */
const percent = (value: number | undefined, decimals: number) =>
  value === undefined ? "0%" : plainPercent(value, decimals);

interface MyfxbookMetricsPanelProps {
  /**
   * Null if the applicant linked no account. The panel then ends early and leaves stored metrics
   * unread.
   */
  url: string | null;
  verified?: boolean;
  /**
   * The JSON as stored. It is shown whenever it holds an object, whether or not the account is
   * verified.
   */
  metrics: Json;
}

/** The trading account that an applicant has linked. */
export function MyfxbookMetricsPanel({ url, verified = false, metrics: stored }: MyfxbookMetricsPanelProps) {
  if (!url)
    return (
      <EmptyState
        icon={Link2Off}
        title="No MyFXBook URL provided"
        text="Applicant has not linked their trading account"
      />
    );
  const metrics = metricsIn(stored);
  // Capitalised because JSX takes a lower-case tag for an HTML element.
  const State = verified ? BadgeCheck : Clock;
  return (
    <div className="flex flex-col gap-4">
      <div className="flex flex-wrap items-center justify-between gap-2">
        <p className="flex items-center gap-1.5 text-xs font-semibold text-foreground">
          <State aria-hidden className={verified ? "size-4 text-accent" : "size-4 text-muted-foreground"} />
          {verified ? "Verified Account" : "Pending Verification"}
        </p>
        {isMyfxbookUrl(url) && (
          <Button asChild variant="outline" size="sm">
            <a href={url} target="_blank" rel="noopener noreferrer">
              <ExternalLink aria-hidden />
              View Profile
            </a>
          </Button>
        )}
      </div>
      {metrics ? (
        <Metrics {...metrics} />
      ) : (
        <p className="text-xs text-muted-foreground">Metrics will be available after verification</p>
      )}
    </div>
  );
}

/**
 * Green for a good figure. Undefined adds no class, so other figures aren't marked as bad.
 */
const good = (isGood: boolean) => (isGood ? "text-buy" : undefined);

/**
 * Missing trades and balance count as 0, but a missing profit factor reads "N/A". Gains turn green
 * above 0 and the win rate above 50, so exactly 50 stays plain. The drawdown is red at any value.
 */
const Metrics = ({ gain, monthly, drawdown, wonTradesPercent, trades, profitFactor, balance }: MyfxbookMetrics) => (
  <>
    <FigureRow className="grid-cols-2">
      <FigureTile label="Total Gain" value={percent(gain, 2)} className={good((gain ?? 0) > 0)} />
      <FigureTile label="Monthly Gain" value={percent(monthly, 2)} className={good((monthly ?? 0) > 0)} />
      <FigureTile label="Max Drawdown" value={percent(drawdown, 2)} className="text-sell" />
      <FigureTile
        label="Win Rate"
        value={percent(wonTradesPercent, 1)}
        className={good((wonTradesPercent ?? 0) > 50)}
      />
    </FigureRow>
    <FigureRow className="grid-cols-2 sm:grid-cols-3">
      <FigureTile label="Total Trades" value={trades ?? 0} />
      <FigureTile label="Profit Factor" value={profitFactor?.toFixed(2) ?? "N/A"} />
      <FigureTile label="Balance" value={`$${grouped(balance ?? 0)}`} />
    </FigureRow>
  </>
);
