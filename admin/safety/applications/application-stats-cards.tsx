/*
 * Shows six figures about provider applications as a row of tiles, each of which picks its own
 * value out of the figures.
 */
import { FigureTiles, type Tile } from "~/admin/figure-tiles";
import { plainPercent } from "~/ui/format/percent";
import type { ApplicationFigures } from "./application-figures";

/**
 * The tiles appear in this order. The grid below has six columns on wide screens and three on
 * others, so another tile would start a new row.
 */
const tiles: Tile<ApplicationFigures>[] = [
  { label: "Total Applications", value: ({ total }) => total },
  { label: "Pending Review", value: ({ pending }) => pending },
  { label: "Approved", value: ({ approved }) => approved },
  { label: "Rejected", value: ({ rejected }) => rejected },
  { label: "Needs More Info", value: ({ moreInfo }) => moreInfo },
  { label: "Approval Rate", value: ({ approvalRate }) => plainPercent(approvalRate, 1) },
];

interface ApplicationStatsCardsProps {
  /**
   * The page computes these from the applications it has read, so data is undefined until they
   * have come.
   */
  figures: { data: ApplicationFigures | undefined; error: unknown };
}

export const ApplicationStatsCards = ({ figures }: ApplicationStatsCardsProps) => (
  <FigureTiles query={figures} tiles={tiles} className="grid-cols-3 lg:grid-cols-6" />
);
