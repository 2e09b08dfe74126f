/*
 * Draws placeholders in the layout of the dashboard: a card with a title and four figures, then
 * the rows below it. RowsOutline is exported by itself, so it can also stand below a header that
 * is already there. The fixed heights hold room for the content to come.
 */
import { Card } from "~/ui/card";
import { FigureRow } from "~/ui/figure-tile";
import { Skeleton } from "~/ui/skeleton";
import { LoadingCards } from "./card-grid";

/**
 * Serve only as keys and are never shown. Their number has to match the four columns of the
 * FigureRow.
 */
const figures = ["active", "pending", "win rate", "today"];

/** The dashboard while nothing of it is known. */
export const DashboardOutline = () => (
  <>
    <Card className="space-y-3 p-3 sm:p-4">
      <div className="flex h-8.5 items-center gap-3 max-sm:mb-14">
        <Skeleton className="size-8 rounded-lg" />
        <Skeleton className="h-5 w-44" />
      </div>
      <FigureRow className="grid-cols-4">
        {figures.map((figure) => (
          <Skeleton key={figure} className="h-19.5 rounded-lg sm:h-20.5" />
        ))}
      </FigureRow>
    </Card>
    <RowsOutline />
  </>
);

/** What stands below the dashboard's header. */
export const RowsOutline = () => (
  <>
    <div className="grid gap-3 lg:grid-cols-3">
      <Skeleton className="h-19 rounded-lg max-lg:mb-2 max-lg:h-23" />
      <Skeleton className="h-19 rounded-lg max-lg:hidden" />
      <Skeleton className="h-19 rounded-lg max-lg:hidden" />
    </div>
    <Skeleton className="h-9 w-36" />
    <div className="space-y-3">
      <Skeleton className="h-5 w-48" />
      <LoadingCards />
    </div>
  </>
);
