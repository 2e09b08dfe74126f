/*
 * Draws signals as a table whose headers ask for another sort and whose rows each link to their
 * signal. The rows appear in the order they come in: a press only passes the column's key to
 * `onSort`, and the owner sorts and hands back new rows and the new sort. Header and body rows are
 * separate grids that share one set of column widths, so the column list, that grid and the cells
 * of a row have to change together.
 */
import { ArrowUpDown, Lock } from "lucide-react";
import { useDeferredValue } from "react";
import { LocaleLink } from "~/core/locale/locale-link";
import { cn } from "~/ui/cn";
import { dateText } from "~/ui/format/dates";
import { priceText } from "~/ui/format/prices";
import { DirectionIcon } from "../direction-icon";
import { isWithheld } from "../signal";
import { directionColor } from "../signal-colors";
import { signalEntry } from "../signal-levels";
import type { ExplorerSignal } from "./explorer-signals";
import type { Sort, SortKey } from "./explorer-sort";
import { StoredStatusBadge } from "./stored-status-badge";

/**
 * The order must match the cells in ExplorerRow and the tracks in `grid`. A column without `sort`
 * gets a plain label instead of a button, and labels must differ because they serve as React keys.
 */
const columns: { label: string; sort?: SortKey; className?: string }[] = [
  { label: "Asset", sort: "asset" },
  { label: "Dir", sort: "direction" },
  { label: "Entry", className: "justify-end" },
  { label: "SL", className: "justify-end" },
  { label: "TP1", className: "justify-end" },
  { label: "R:R", sort: "risk_reward", className: "justify-end pr-3" },
  { label: "Status", sort: "status" },
  { label: "Date", sort: "created_at", className: "justify-end" },
];

/**
 * Each row is laid out by itself, so the columns line up only because the widths are fixed and all
 * rows share this string. The first track alone is flexible and takes the space that is left.
 */
const grid = "grid grid-cols-[1.2fr_70px_90px_90px_90px_60px_80px_120px] items-center gap-x-2 px-3 xl:gap-x-3";

/**
 * `onSort` receives just the key; whether the order becomes ascending or descending is for the
 * owner to decide.
 */
type ExplorerTableProps = { rows: ExplorerSignal[]; sort: Sort; onSort: (key: SortKey) => void };

/**
 * After the first draw, a change of rows shows the old ones until the new ones are ready in the
 * background. `sort` is not deferred, so the pressed header is marked at once, shortly before the
 * rows follow.
 */
export function ExplorerTable({ rows, sort, onSort }: ExplorerTableProps) {
  // The first rows are drawn at once, and the others in the background, so that the page stays quick to touch.
  const shown = useDeferredValue(rows, rows.slice(0, 3));
  // The table, its head and its body are plain blocks, because the rows inside are grids and take
  // no part in a table's own column layout.
  return (
    <table aria-label="Signals" className="block rounded-lg border bg-card text-left text-xs">
      <thead className="block">
        <tr className={cn(grid, "h-9 border-b bg-secondary/30 text-xs font-medium text-muted-foreground")}>
          {columns.map(({ label, sort: key, className }) => (
            <th
              key={label}
              scope="col"
              aria-sort={key === sort.key ? (sort.order === "asc" ? "ascending" : "descending") : undefined}
              className={cn("flex font-medium", className)}
            >
              {key ? (
                <button
                  type="button"
                  onClick={() => onSort(key)}
                  className={cn(
                    "flex items-center gap-1 transition-colors hover:text-foreground",
                    key === sort.key && "text-primary hover:text-primary",
                  )}
                >
                  {label}
                  <ArrowUpDown className="size-3" aria-hidden />
                </button>
              ) : (
                label
              )}
            </th>
          ))}
        </tr>
      </thead>
      <tbody className="block">
        {shown.map((row) => (
          <ExplorerRow key={row.id} signal={row} />
        ))}
      </tbody>
    </table>
  );
}

/**
 * `className` gives the colour of a known price. Null and 0 both count as missing and stay muted,
 * so that the stop and target colours mark real levels only.
 */
function Price({ value, className }: { value: number | null; className: string }) {
  return (
    <td className={cn("figure text-right text-xs font-medium", value ? className : "text-muted-foreground")}>
      {priceText(value)}
    </td>
  );
}

/**
 * The link's `after` layer stretches over the nearest positioned ancestor, which is the row
 * because of its `relative`; without that, the layer would spread beyond the row. Another control
 * in a cell would lie under this layer unless raised above it. The intrinsic size of 3rem equals
 * the row's height of h-12, so the scroll length holds while rows are skipped. The ratio's colour
 * goes by the unrounded number: 1.96 reads "2.0" but doesn't get the colour for 2 and above.
 */
function ExplorerRow({ signal }: { signal: ExplorerSignal }) {
  return (
    // As a grid, the row can be covered by its link, and isn't laid out while it is off the screen.
    <tr
      className={cn(
        grid,
        "relative h-12 [contain-intrinsic-size:auto_3rem] [content-visibility:auto] border-b border-border/50 transition-colors last:rounded-b-lg last:border-0 hover:bg-secondary/50",
      )}
    >
      <td className="min-w-0">
        <div className="flex items-center gap-1.5">
          <LocaleLink
            to={`/signals/${signal.id}`}
            className="block truncate font-bold text-foreground outline-hidden after:absolute after:inset-0 after:ring-ring after:ring-inset focus-visible:after:ring-2"
          >
            {signal.asset}
          </LocaleLink>
          {isWithheld(signal) && (
            <Lock role="img" aria-label="Premium signal" className="size-3 shrink-0 text-primary" />
          )}
        </div>
        <div className="truncate text-xs text-muted-foreground">{signal.providers?.name || "Unknown"}</div>
      </td>
      <td className={cn("flex items-center gap-1 text-xs font-semibold", directionColor(signal.direction))}>
        <DirectionIcon direction={signal.direction} />
        {signal.direction.toUpperCase()}
      </td>
      <Price value={signalEntry(signal)} className="text-foreground" />
      <Price value={signal.stop_loss} className="text-sell" />
      <Price value={signal.take_profit_1} className="text-buy" />
      <td
        className={cn(
          "figure pr-3 text-right font-semibold",
          Number(signal.rr_ratio) >= 2 ? "text-buy" : "text-primary",
        )}
      >
        {signal.rr_ratio ? Number(signal.rr_ratio).toFixed(1) : "—"}
      </td>
      <td>
        <StoredStatusBadge status={signal.status} />
      </td>
      <td className="text-right text-xs text-muted-foreground">{dateText(signal.created_at, "MMM dd, HH:mm")}</td>
    </tr>
  );
}
