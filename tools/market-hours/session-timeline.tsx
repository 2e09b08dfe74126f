/*
 * Draws the day as rows of bars, one per session and one per overlap, with a line at the current
 * time. Bars and line are placed by `shareOfDay`, in percent of the same width. For that, the
 * margin of `Track` (5.5rem) has to equal the name column of `Row` (5rem) plus its gap (0.5rem);
 * changing one alone would shift the hours and the line against the bars.
 */
import type { ReactNode } from "react";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { secondOfDay, segmentsOf } from "./market-clock";
import { marketSessions, sessionHours, sessionOverlaps, twoDigits } from "./market-sessions";

/**
 * Whole class names, because Tailwind finds classes by reading the source text and would miss ones
 * put together at run time. The keys are the values of a session's `color`.
 */
const colours = { forex: "bg-forex/60", sell: "bg-sell/60", primary: "bg-primary/60", buy: "bg-buy/60" };
/**
 * Eight labels for the eight equal columns of the grid below. Each column is three hours wide, so
 * a label starts exactly at its hour.
 */
const labelledHours = [0, 3, 6, 9, 12, 15, 18, 21];
/**
 * Takes fractions too: 6 gives "25%", and 13.5, for 13:30, gives "56.25%".
 */
const shareOfDay = (hours: number) => `${(hours / 24) * 100}%`;

interface RowProps {
  name: string;
  /** What screen readers say instead of the bars. */
  text: string;
  /**
   * Sydney has two, [22, 2] and [0, 7]. The start serves as React's key, so it must differ within
   * a row.
   */
  segments: [start: number, hours: number][];
  /**
   * The class name itself, not a key of `colours`.
   */
  colour: string;
}

/** A session's name and its bar. On phones the name is above the bar, which then has the whole width. */
const Row = ({ name, text, segments, colour }: RowProps) => (
  <li className="gap-x-2 sm:grid sm:grid-cols-[5rem_1fr] sm:items-center">
    <span className="text-xs text-muted-foreground">
      {name}
      <span className="sr-only">: {text}</span>
    </span>
    <span aria-hidden className="relative block h-4 overflow-hidden rounded-sm bg-muted">
      {segments.map(([start, hours]) => (
        <span
          key={start}
          className={cn("absolute inset-y-0", colour)}
          style={{ left: shareOfDay(start), width: shareOfDay(hours) }}
        />
      ))}
    </span>
  </li>
);

/** An area that covers the bars, but not their names. */
const Track = ({ className, children }: { className?: string; children: ReactNode }) => (
  <div aria-hidden className={cn("sm:ml-22", className)}>
    {children}
  </div>
);

/** The sessions on the timeline of a whole day, with a mark at the current time. */
export const SessionTimeline = ({ now }: { now: Date | undefined }) => (
  <Card className="p-4 sm:p-5">
    <h3 className="text-base font-semibold text-foreground">24-Hour Session Timeline (UTC)</h3>
    <Track className="mt-3 grid grid-cols-8 text-10 text-muted-foreground tabular-nums">
      {labelledHours.map((hour) => (
        <span key={hour}>{twoDigits(hour)}:00</span>
      ))}
    </Track>
    <div className="relative mt-1 pb-2">
      <ul className="flex flex-col gap-1.5">
        {marketSessions.map((session) => (
          <Row
            key={session.id}
            name={session.name}
            text={sessionHours(session)}
            segments={segmentsOf(session)}
            colour={colours[session.color]}
          />
        ))}
        {sessionOverlaps.map(({ id, name, startUtc, endUtc }) => (
          <Row
            key={id}
            name="Overlap"
            text={`${name}, ${twoDigits(startUtc)}:00 – ${twoDigits(endUtc)}:00 UTC`}
            segments={[[startUtc, endUtc - startUtc]]}
            colour="bg-primary/40"
          />
        ))}
      </ul>
      {now && (
        <Track className="pointer-events-none absolute inset-0">
          <span
            className="absolute inset-y-0 w-0.5 -translate-x-1/2 bg-foreground"
            style={{ left: shareOfDay(secondOfDay(now) / 3600) }}
          />
        </Track>
      )}
    </div>
    <p className="mt-1 flex items-center justify-end gap-2 text-xs text-muted-foreground">
      <span aria-hidden className="h-3 w-0.5 bg-foreground" />
      Current time
    </p>
  </Card>
);
