/*
 * Lays out pairs of label and value, three to a row. Numbers go through `grouped`, strings are
 * shown as given.
 */
import { grouped } from "~/ui/format/counts";

/**
 * Labels also serve as React keys, so they must differ within one list.
 */
type FigureTilesProps = { figures: [label: string, value: string | number][] };

export const FigureTiles = ({ figures }: FigureTilesProps) => (
  <dl className="grid grid-cols-3 gap-2">
    {figures.map(([label, value]) => (
      <div key={label} className="flex min-w-0 flex-col-reverse rounded-sm bg-secondary/50 px-1 py-2 text-center">
        <dt className="text-10 text-muted-foreground">{label}</dt>
        <dd className="figure truncate text-sm font-bold text-foreground">
          {typeof value === "number" ? grouped(value) : value}
        </dd>
      </div>
    ))}
  </dl>
);
