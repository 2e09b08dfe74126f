/*
 * Breaks the open positions down by asset and by provider, below four totals. The grouping arrives
 * ready-made in analytics; what is computed here is the totals and the two scales for the bars.
 * Each card has a single scale, passed to its rows as widest, so bar lengths can be compared
 * within a card but not between the two. Without open positions a single empty card replaces
 * everything.
 */
import { Layers } from "lucide-react";
import { profitColor } from "~/signals/signal-colors";
import { Badge } from "~/ui/badge";
import { Card, CardContent, CardHeader, CardTitle } from "~/ui/card";
import { cn } from "~/ui/cn";
import { EmptyState } from "~/ui/empty-state";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { counted } from "~/ui/format/counts";
import { signedPercent } from "~/ui/format/percent";
import { Portrait } from "~/ui/portrait";
import { Progress } from "~/ui/progress";
import { type AssetExposure, type ProviderExposure, sumOfUnrealized } from "./open-positions";
import type { RiskAnalytics } from "./use-risk-analytics";

/**
 * Limits the rows of each card. The first six are taken in the order the arrays arrive in, so
 * whatever should be seen first has to be sorted to the front beforehand.
 */
const shown = 6;

/**
 * Null stands for no known figure and becomes a dash, which keeps it apart from a real result of
 * 0.
 */
const profitText = (percent: number | null) => (percent === null ? "—" : signedPercent(percent));
/**
 * Goes with profitText: a dash gets the muted colour, a number the usual profit colour. The total
 * tile and the provider rows use both, so they treat null alike.
 */
const unrealizedColor = (percent: number | null) => (percent === null ? "text-muted-foreground" : profitColor(percent));

/** What the user holds, by asset and by provider. */
export function RiskExposureTab({ analytics }: { analytics: RiskAnalytics }) {
  const { openPositions, exposureByAsset, exposureByProvider } = analytics;
  // Returns before the totals are worked out, so the code below can count on at least one
  // position.
  if (openPositions.length === 0) {
    return (
      <Card>
        <CardHeader>
          <CardTitle>Exposure Dashboard</CardTitle>
        </CardHeader>
        <CardContent>
          <EmptyState
            icon={Layers}
            title="No Open Positions"
            text="Start copying signals to see your exposure breakdown."
          />
        </CardContent>
      </Card>
    );
  }
  // Shorts are the remainder, meaning every position whose direction is not "buy". With 5
  // positions and 3 buys the tiles read 3 and 2, and they always add up to the total.
  const longs = openPositions.filter(({ direction }) => direction === "buy").length;
  const profit = sumOfUnrealized(openPositions);
  // Long and short sides share one maximum, so a short bar can be measured against another asset's
  // long bar. All assets count, including those cut off by the row limit. The 1 prevents a
  // division by zero, and it also means that a largest exposure of 0.5 fills half the width, not
  // all of it.
  const widestAsset = Math.max(
    1,
    ...exposureByAsset.flatMap(({ longExposure, shortExposure }) => [longExposure, shortExposure]),
  );
  // The same scale for providers, based on their total exposure. With totals of 8 and 2 the bars
  // fill 100% and 25%.
  const widestProvider = Math.max(1, ...exposureByProvider.map(({ totalExposure }) => totalExposure));
  return (
    <>
      <FigureRow>
        <FigureTile label="Open Positions" value={openPositions.length} />
        <FigureTile label="Long Positions" value={longs} className="text-buy" />
        <FigureTile label="Short Positions" value={openPositions.length - longs} className="text-sell" />
        <FigureTile label="Unrealized P&L" value={profitText(profit)} className={unrealizedColor(profit)} />
      </FigureRow>
      <div className="grid grid-cols-1 gap-4 lg:grid-cols-2">
        <Card>
          <CardHeader>
            <CardTitle>Exposure by Asset</CardTitle>
          </CardHeader>
          <CardContent>
            <ul className="space-y-4">
              {exposureByAsset.slice(0, shown).map((exposure) => (
                <AssetRow key={exposure.asset} exposure={exposure} widest={widestAsset} />
              ))}
            </ul>
          </CardContent>
        </Card>
        <Card>
          <CardHeader>
            <CardTitle>Exposure by Provider</CardTitle>
          </CardHeader>
          <CardContent>
            <ul className="space-y-4">
              {exposureByProvider.slice(0, shown).map((exposure) => (
                <ProviderRow key={exposure.providerId} exposure={exposure} widest={widestProvider} />
              ))}
            </ul>
          </CardContent>
        </Card>
      </div>
    </>
  );
}

/**
 * Draws one asset with up to two bars, each as wide as its share of widest: with widest at 4, a
 * long side of 3 takes 75% and a short side of 1 takes 25%.
 */
function AssetRow({ exposure, widest }: { exposure: AssetExposure; widest: number }) {
  const { asset, assetType, positionCount, longExposure, shortExposure } = exposure;
  // Feeds both the bars and the figures beneath them. A side of 0 gets no bar, but its figure is
  // still written as 0.00.
  const bars = [
    { name: "Long", value: longExposure, className: "bg-buy" },
    { name: "Short", value: shortExposure, className: "bg-sell" },
  ];
  return (
    <li className="space-y-1.5">
      <div className="flex items-center gap-2 text-xs">
        <span className="font-bold text-foreground">{asset}</span>
        <Badge variant="outline" className="capitalize">
          {assetType}
        </Badge>
        <span className="ml-auto text-muted-foreground">{counted(positionCount, "position")}</span>
      </div>
      <div className="space-y-0.5">
        {bars.map(
          ({ name, value, className }) =>
            value > 0 && (
              <div
                key={name}
                title={`${name}: ${value}`}
                style={{ width: `${(value / widest) * 100}%` }}
                className={cn("h-1.5 rounded-full", className)}
              />
            ),
        )}
      </div>
      <p className="flex justify-between text-xs text-muted-foreground">
        {bars.map(({ name, value }) => (
          <span key={name}>
            {name}: <span className="figure">{value.toFixed(2)}</span>
          </span>
        ))}
      </p>
    </li>
  );
}

/**
 * Draws one provider with its profit, its share of the card's scale and its long and short counts.
 * Rows are keyed by provider id in the list, so two providers with the same name remain separate.
 */
function ProviderRow({ exposure, widest }: { exposure: ProviderExposure; widest: number }) {
  // The name also labels the progress bar for screen readers, as the bar has no visible text of
  // its own.
  const { providerName: name, unrealizedPnL, totalExposure, positionCount, longCount, shortCount } = exposure;
  return (
    <li className="space-y-1.5">
      <div className="flex items-center gap-2 text-xs">
        <Portrait name={name} picture={null} className="size-7" />
        <span className="truncate font-medium text-foreground">{name}</span>
        <span className={cn("figure ml-auto font-semibold", unrealizedColor(unrealizedPnL))}>
          {profitText(unrealizedPnL)}
        </span>
      </div>
      <Progress value={(totalExposure / widest) * 100} aria-label={`Exposure by ${name}`} />
      <p className="flex justify-between text-xs text-muted-foreground">
        <span>{counted(positionCount, "position")}</span>
        <span>
          {longCount}L / {shortCount}S
        </span>
      </p>
    </li>
  );
}
