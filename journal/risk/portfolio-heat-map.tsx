/*
 * Draws open positions as square tiles, one for each asset, under a heading for each asset type.
 * `PortfolioHeatMap` works out what takes all assets together, the largest position count and each
 * asset's share of the positions, and hands them to `Tile` as size and concentration. `Tile`
 * derives the rest from its own exposure: border, dot, warning and the figures in its hint.
 */
import { LayoutGrid, TriangleAlert } from "lucide-react";
import { groupedBy } from "~/core/grouped-by";
import { LateHint } from "~/core/late-hint";
import { Badge } from "~/ui/badge";
import { Card, CardContent, CardHeader, CardTitle } from "~/ui/card";
import { cn } from "~/ui/cn";
import { EmptyState } from "~/ui/empty-state";
import { counted } from "~/ui/format/counts";
import { plainPercent } from "~/ui/format/percent";
import { heatLevel, heatStep, tileSize } from "./heat";
import type { AssetExposure } from "./open-positions";

/**
 * Keyed by the words that `heatLevel` answers, as a tile looks up its border by them: a new word
 * there needs an entry here. The legend shows them in this order.
 */
const levelLooks = {
  Low: { border: "border-buy", swatch: "bg-buy" },
  Medium: { border: "border-primary", swatch: "bg-primary" },
  High: { border: "border-sell", swatch: "bg-sell" },
};

/** From hardly any risk to far too much. */
const steps = ["bg-buy", "bg-buy/60", "bg-primary", "bg-warning", "bg-sell"];

/**
 * Keyed by asset type in lower case; one that isn't listed, such as "Unknown", gets the muted
 * background. The class names are written out in full because Tailwind finds them by reading the
 * source, so names put together at run time would get no styles.
 */
const tints: Record<string, string> = {
  forex: "bg-forex/12",
  crypto: "bg-crypto/12",
  stocks: "bg-stocks/12",
  commodities: "bg-commodities/12",
  indices: "bg-indices/12",
};

/**
 * In percent of all open positions, and it has to be exceeded: 3 of 10 positions are not crowded
 * yet, 4 of 10 are.
 */
const crowded = 30;

interface PortfolioHeatMapProps {
  /**
   * Their order is kept within each heading.
   */
  exposures: AssetExposure[];
  /**
   * The number of all open positions. It has to equal the exposures' position counts added up, or
   * the shares of the tiles don't make 100%.
   */
  positions: number;
}

/** Every held asset as a tile: the larger, the more positions; the redder its border, the more is at risk. */
export function PortfolioHeatMap({ exposures, positions }: PortfolioHeatMapProps) {
  // Taken over all asset types, so that tiles can be compared across headings: if the largest has
  // 4 positions, it is 120 pixels wide, one with 2 is 90 and one with 1 is 75. Without exposures
  // this is -Infinity, but then no tile is drawn that would use it.
  const largest = Math.max(...exposures.map(({ positionCount }) => positionCount));
  // Types are grouped in lower case, so "Forex" and "forex" share a heading, which CSS capitalizes
  // again.
  return (
    <Card>
      <CardHeader className="flex-row flex-wrap items-center justify-between gap-2">
        <CardTitle>Portfolio Heat Map</CardTitle>
        {exposures.length > 0 && (
          <p className="flex items-center gap-3 text-xs text-muted-foreground">
            Risk Level:
            {Object.entries(levelLooks).map(([name, { swatch }]) => (
              <span key={name} className="flex items-center gap-1">
                <span aria-hidden className={cn("size-2.5 rounded-xs", swatch)} />
                {name}
              </span>
            ))}
          </p>
        )}
      </CardHeader>
      <CardContent className="flex flex-wrap gap-x-2 gap-y-5 sm:gap-x-8">
        {exposures.length === 0 && (
          <EmptyState
            icon={LayoutGrid}
            title="No Positions"
            text="Open positions will appear here with risk visualization."
            className="w-full"
          />
        )}
        {[...groupedBy(exposures, ({ assetType }) => assetType.toLowerCase())].map(([name, group]) => (
          <section key={name} aria-label={name} className="space-y-2">
            <h3 className="flex items-center gap-2 text-xs font-semibold text-foreground capitalize">
              {name}
              <Badge variant="outline" className="normal-case">
                {counted(
                  group.reduce((sum, { positionCount }) => sum + positionCount, 0),
                  "position",
                )}
              </Badge>
            </h3>
            <ul className="flex flex-wrap gap-2">
              {group.map((exposure) => (
                <li key={exposure.asset}>
                  <Tile
                    exposure={exposure}
                    size={tileSize(exposure.positionCount, largest)}
                    concentration={(exposure.positionCount / positions) * 100}
                  />
                </li>
              ))}
            </ul>
          </section>
        ))}
      </CardContent>
    </Card>
  );
}

interface TileProps {
  exposure: AssetExposure;
  /**
   * The side in pixels, as `tileSize` gives it.
   */
  size: number;
  /** The share of all open positions, in percent. */
  concentration: number;
}

function Tile({ exposure, size, concentration }: TileProps) {
  const { asset, assetType, positionCount, longExposure, shortExposure, totalRisk } = exposure;
  // The border follows this level and the dot the finer `heatStep`, both from the same sum: a risk
  // of 5 is Medium and step 2, 7 is High and step 3, and from 8 on the dot stays at step 4.
  const level = heatLevel(totalRisk);
  // Goes by the number of positions, not by their size, so a single held asset is crowded at 100%.
  const isCrowded = concentration > crowded;
  // The label "Concentration:" is compared again below to colour its figure, so the two have to
  // change together. `as const` keeps the labels as literal types, which lets TypeScript report a
  // mismatch.
  const facts = [
    ["Positions:", positionCount],
    ["Concentration:", plainPercent(concentration, 1)],
    ["Long:", longExposure.toFixed(2)],
    ["Short:", shortExposure.toFixed(2)],
    ["Risk Level:", level],
  ] as const;
  // The hint repeats the asset's name, since the tile cuts off a long one, and gives the level in
  // words, since the dot is hidden from screen readers. Width and height are inline styles because
  // they are computed. An asset held in both directions shows both the long and the short dot.
  return (
    <LateHint
      side="top"
      text={
        <>
          <strong className="text-xs">{asset}</strong>
          <dl className="mt-1 grid grid-cols-[auto_auto] gap-x-3">
            {facts.map(([name, value]) => (
              <div key={name} className="contents">
                <dt className="text-muted-foreground">{name}</dt>
                <dd className={cn("figure text-right", name === "Concentration:" && isCrowded && "text-primary")}>
                  {value}
                </dd>
              </div>
            ))}
          </dl>
          {isCrowded && (
            <p className="mt-1 flex items-center gap-1 text-warning">
              <TriangleAlert className="size-3" aria-hidden />
              High concentration risk
            </p>
          )}
        </>
      }
    >
      <div
        // biome-ignore lint/a11y/noNoninteractiveTabindex: by keyboard, too, its figures can be read
        tabIndex={0}
        style={{ width: size, height: size }}
        className={cn(
          "relative flex flex-col items-center justify-center gap-0.5 rounded-lg border-2 p-1 text-center outline-hidden transition-transform hover:scale-105 focus-visible:ring-2 focus-visible:ring-ring motion-reduce:transition-none",
          levelLooks[level].border,
          tints[assetType.toLowerCase()] ?? "bg-muted",
        )}
      >
        <span className="absolute top-1 right-1 flex items-center gap-1">
          {isCrowded && (
            <TriangleAlert role="img" aria-label="High concentration risk" className="size-3.5 text-warning" />
          )}
          <span aria-hidden className={cn("size-1.5 rounded-full", steps[heatStep(totalRisk)])} />
        </span>
        <span className="max-w-full truncate text-xs font-bold text-foreground">{asset}</span>
        <span className="text-xs text-muted-foreground">{positionCount} pos</span>
        <span className="flex gap-1">
          {longExposure > 0 && <span className="size-1.5 rounded-full bg-buy" title="Long" />}
          {shortExposure > 0 && <span className="size-1.5 rounded-full bg-sell" title="Short" />}
        </span>
      </div>
    </LateHint>
  );
}
