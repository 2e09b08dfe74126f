/*
 * Sums up the listed applications in three columns: the processing time with the size of each
 * group, an insight about the queue, and the approval rate as a ring. The numbers arrive
 * ready-made in figures, so this code only formats them. Until they are there, the layout stays
 * and each number is a dash, which keeps "not known yet" apart from a real zero.
 */
import { Lightbulb } from "lucide-react";
import type { ReactNode } from "react";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { grouped } from "~/ui/format/counts";
import { plainPercent } from "~/ui/format/percent";
import { type ApplicationFigures, queueInsight } from "./application-figures";

/** How fast the team works through the listed applications, and how it decides. */
export const WorkflowReport = ({ figures }: { figures: ApplicationFigures | undefined }) => (
  <Card className="p-4 sm:p-5">
    <div className="flex flex-wrap items-center justify-between gap-2">
      <h2 className="text-sm font-semibold text-foreground">Workflow Performance Reporting</h2>
      <Button variant="outline" size="sm" disabled>
        Create Report
      </Button>
    </div>
    <div className="mt-4 grid gap-5 md:grid-cols-3 md:gap-0 md:divide-x">
      <Column title="Average Processing Time">
        <p className="flex items-baseline gap-1.5">
          <span className="figure text-2xl font-bold text-foreground">
            {figures ? figures.processingTime.toFixed(1) : "—"}
          </span>
          <span className="text-xs text-muted-foreground">days</span>
        </p>
        <dl className="flex flex-col gap-1.5 text-xs">
          <Line name="Pending" count={figures?.pending} unit="applications" />
          <Line name="More Info" count={figures?.moreInfo} unit="applications" />
          <Line name="Processed" count={figures?.processed} unit="applications" />
        </dl>
      </Column>
      <Column title="Workflow Insights">
        <p className="flex gap-2 rounded-md bg-secondary/60 p-3 text-xs leading-relaxed text-foreground">
          <Lightbulb aria-hidden className="mt-0.5 size-3.5 shrink-0 text-muted-foreground" />
          {figures ? queueInsight(figures.pending) : "—"}
        </p>
        <p className="flex justify-between gap-2 text-xs text-muted-foreground">
          Approval Rate:
          <span className="figure font-semibold text-foreground">
            {figures ? plainPercent(figures.approvalRate, 1) : "—"}
          </span>
        </p>
      </Column>
      <Column title="Approval Rate">
        <div className="flex items-center gap-5">
          <ApprovalRing rate={figures?.approvalRate} />
          <dl className="flex grow flex-col gap-1.5 text-xs">
            <Line name="Approved:" count={figures?.approved} />
            <Line name="Rejected:" count={figures?.rejected} />
          </dl>
        </div>
      </Column>
    </div>
  </Card>
);

/**
 * The columns stand side by side from the md width on. The first and the last then lose their
 * outer padding, so that they line up with the card's heading.
 */
const Column = ({ title, children }: { title: string; children: ReactNode }) => (
  <section className="flex min-w-0 flex-col gap-3 md:px-5 md:first:pl-0 md:last:pr-0">
    <h3 className="text-xs font-medium text-muted-foreground">{title}</h3>
    {children}
  </section>
);

/**
 * One term and its number within a dl. The count is compared with undefined because 0 is a real
 * count and has to be shown as such. Without a unit, only the number appears.
 */
const Line = ({ name, count, unit }: { name: string; count: number | undefined; unit?: string }) => (
  <div className="flex justify-between gap-2">
    <dt className="text-muted-foreground">{name}</dt>
    <dd className="text-foreground">
      <span className="figure font-semibold">{count === undefined ? "—" : grouped(count)}</span> {unit}
    </dd>
  </div>
);

/** About the circumference of the ring, whose radius is 35. */
const whole = 220;

/**
 * Shared by the grey track and the green arc, so that they lie exactly on each other. The stroke
 * reaches 4 to either side of the radius, so the ring ends at 39 from the centre and fits the box
 * of 80.
 */
const ring = { cx: 40, cy: 40, r: 35, fill: "none", strokeWidth: 8 };

/**
 * The rate is a percentage from 0 to 100. It sets the length of a single dash: 75 gives 165 of
 * 220, which is three quarters of the ring. The gap of 220 is as long as the whole ring, so no
 * second dash begins. SVG starts a circle at the right, and the quarter turn back moves that start
 * to the top. The drawing is hidden from screen readers, which read the text in the middle
 * instead.
 */
const ApprovalRing = ({ rate }: { rate: number | undefined }) => (
  <div className="relative size-20 shrink-0">
    <svg viewBox="0 0 80 80" aria-hidden className="size-full -rotate-90">
      <circle {...ring} className="stroke-muted" />
      {rate !== undefined && (
        <circle {...ring} strokeDasharray={`${(rate / 100) * whole} ${whole}`} className="stroke-buy" />
      )}
    </svg>
    <span className="figure absolute inset-0 flex items-center justify-center text-sm font-bold text-foreground">
      {rate === undefined ? "—" : plainPercent(rate)}
    </span>
  </div>
);
