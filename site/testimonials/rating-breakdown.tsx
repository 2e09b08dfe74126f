/*
 * Draws the result of reviewFigures as one bar for each star count, with the average below. The
 * props take their type from that function, so a change to its result shows up here when types are
 * checked.
 */
import { Card } from "~/ui/card";
import { counted } from "~/ui/format/counts";
import { Progress } from "~/ui/progress";
import type { reviewFigures } from "./review-figures";
import { Stars } from "./stars";

/**
 * Each share is already a percentage: 3 of 7 reviews give about 42.9. An average of 30 / 7 reads
 * 4.3 in the text, but is rounded to 4 filled stars. Without reviews it reads 0.0 with no star
 * filled.
 */
export const RatingBreakdown = ({ breakdown, average, total }: ReturnType<typeof reviewFigures>) => (
  <Card className="flex flex-col p-5 sm:p-6">
    <h2 className="mb-5 text-sm font-semibold text-foreground">Rating Breakdown</h2>
    <ul className="flex flex-col gap-3">
      {breakdown.map(({ stars, count, share }) => (
        <li key={stars} className="flex items-center gap-3 text-xs text-muted-foreground">
          <span className="figure w-3 text-foreground">{stars}</span>
          <Progress value={share} aria-label={`Reviews with ${counted(stars, "star")}`} className="h-2" />
          <span className="figure w-6 text-right">{count}</span>
        </li>
      ))}
    </ul>
    <div className="mt-auto flex items-center gap-3 pt-6">
      <p className="figure text-4xl font-bold text-foreground">{average.toFixed(1)}</p>
      <div>
        <Stars rating={Math.round(average)} />
        <p className="mt-0.5 text-xs text-muted-foreground">{counted(total, "review")}</p>
      </div>
    </div>
  </Card>
);
