import type { ReactNode } from "react";
import { FigureRow, FigureTile } from "~/ui/figure-tile";

export interface Tile<Figures> {
  label: string;
  value: (figures: Figures) => ReactNode;
  /** A small line under the label. */
  note?: string;
  /** Of a figure that somebody has to do something about. */
  look?: (figures: Figures) => string | false;
}

interface FigureTilesProps<Figures> {
  query: { data: Figures | undefined; error: unknown };
  tiles: Tile<Figures>[];
  className?: string;
}

/** Figures of one read: blocks while it runs, "—" when it failed. */
export const FigureTiles = <Figures,>({ query: { data, error }, tiles, className }: FigureTilesProps<Figures>) => (
  <FigureRow className={className}>
    {tiles.map(({ label, value, note, look }) => (
      <FigureTile
        key={label}
        label={label}
        note={note}
        value={data === undefined ? (error ? null : undefined) : value(data)}
        className={(data !== undefined && look?.(data)) || undefined}
      />
    ))}
  </FigureRow>
);
