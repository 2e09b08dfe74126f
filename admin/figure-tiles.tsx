import type { LucideIcon } from "lucide-react";
import type { ReactNode } from "react";
import { Link } from "react-router";
import { cn } from "~/ui/cn";
import { FigureRow, FigureTile } from "~/ui/figure-tile";

export interface Tile<Figures> {
  label: string;
  icon?: LucideIcon;
  /** The page that shows what is counted; the whole tile leads there. */
  to?: string;
  value: (figures: Figures) => ReactNode;
  /** A small line under the label. */
  note?: (figures: Figures) => ReactNode;
  /** The colour of a figure that somebody has to do something about. */
  look?: (figures: Figures) => string | false;
}

interface FiguresRead<Figures> {
  data: Figures | undefined;
  error: unknown;
}

/** A figure for a `FigureTile`: undefined while it is read, and null when the whole read or this part of it failed. */
export const figureOf = <Figures,>({ data, error }: FiguresRead<Figures>, value: (figures: Figures) => ReactNode) =>
  data === undefined ? (error ? null : undefined) : (value(data) ?? null);

interface FigureTilesProps<Figures> {
  query: FiguresRead<Figures>;
  tiles: Tile<Figures>[];
  className?: string;
  /** Further tiles, with figures of another read. */
  children?: ReactNode;
}

/** Figures of one read: blocks while it runs, "—" when it failed. */
export const FigureTiles = <Figures,>({ query, tiles, className, children }: FigureTilesProps<Figures>) => (
  <FigureRow className={className}>
    {tiles.map(({ label, icon, to, value, note, look }) => (
      <FigureTile
        key={label}
        label={
          to ? (
            <Link to={to} className="outline-hidden after:absolute after:inset-0">
              {label}
            </Link>
          ) : (
            label
          )
        }
        icon={icon}
        note={note && (query.data === undefined ? "" : note(query.data))}
        value={figureOf(query, value)}
        className={cn(to && linkLook, query.data !== undefined && look?.(query.data))}
      />
    ))}
    {children}
  </FigureRow>
);

const linkLook =
  "relative transition-colors hover:border-primary/30 has-focus-visible:ring-2 has-focus-visible:ring-ring";
