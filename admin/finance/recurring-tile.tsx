/*
 * Shows monthly recurring revenue as one tile, with the total as its figure and the two parts it
 * consists of as a note below. The caller brings the query and can place children above the parts.
 * The note appears only once there is data.
 */
import { Repeat } from "lucide-react";
import type { ReactNode } from "react";
import { figureOf } from "~/admin/figure-tiles";
import { FigureTile } from "~/ui/figure-tile";
import { counted } from "~/ui/format/counts";
import { dollars } from "~/ui/format/money";
import type { RecurringRevenue } from "./recurring-revenue";

interface RecurringTileProps {
  label: string;
  /**
   * Asks for no more than the tile reads, so a whole query result fits.
   */
  query: { data: RecurringRevenue | undefined; error: unknown };
  isHighlighted?: boolean;
  /** Shown above the parts that the figure is made of. */
  children?: ReactNode;
}

/** Monthly recurring revenue, which is the same wherever it is shown. */
export const RecurringTile = ({ query, children, ...tile }: RecurringTileProps) => (
  <FigureTile
    {...tile}
    icon={Repeat}
    value={figureOf(query, ({ total }) => dollars(total))}
    note={
      query.data && (
        <>
          {children}
          <Part of="active subscriber" {...query.data.memberships} />
          <Part of="provider subscription" {...query.data.subscriptions} />
        </>
      )
    }
  />
);

/**
 * `payers` and `amount` arrive by spreading a sum from `recurringParts`, so the names must stay
 * the same in both places.
 */
const Part = ({ of, payers, amount }: { of: string; payers: number; amount: number }) => (
  <span className="block">
    {counted(payers, of)}: {dollars(amount)}
  </span>
);
