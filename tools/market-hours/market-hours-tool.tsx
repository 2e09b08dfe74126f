/*
 * Draws the live part of the page from a single clock. `MarketHoursTool` reads the time once and
 * hands the same `Date` down, so the clocks, the cards and the timeline agree on the second. Until
 * the first tick that time is undefined, and each part then draws a version that makes no claim
 * about the hour.
 */
import { Clock } from "lucide-react";
import { ToolHeader } from "~/tools/calculator/tool-header";
import { Badge } from "~/ui/badge";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { PulsingDot } from "~/ui/pulsing-dot";
import { formatCountdown, isWeekend, overlapsAt, secondOfDay } from "./market-clock";
import { marketSessions } from "./market-sessions";
import { SessionCard } from "./session-card";
import { SessionTimeline } from "./session-timeline";
import { useClock } from "./use-clock";

export function MarketHoursTool() {
  // Undefined in the first render, because effects run only after it. The browser's first render
  // therefore matches the prebuilt markup. One call here also means one interval for the whole
  // tool.
  const now = useClock();
  // The weekend notice is drawn before the clock runs as well, but hidden unless the root element
  // has the weekend attribute. After the first tick `isWeekend` alone decides, and on weekdays the
  // hidden element goes without moving anything.
  return (
    <>
      {(!now || isWeekend(now)) && (
        <div
          className={cn(
            "flex flex-wrap items-center gap-x-3 gap-y-1 rounded-lg border border-sell/40 bg-sell/8 px-4 py-3 text-sm text-foreground",
            // Until the clock runs, a script in the page's head has set the attribute on weekends.
            !now && "hidden in-data-weekend:flex",
          )}
        >
          <span aria-hidden className="size-2 rounded-full bg-sell" />
          <strong>Markets are closed</strong>
          <span className="text-muted-foreground sm:ml-auto">Forex markets reopen Sunday 22:00 UTC</span>
        </div>
      )}
      <ToolHeader icon={Clock} title="Live Market Clock" line="Which sessions are open, and what comes next" />
      <Clocks now={now} />
      {now && <Overlaps now={now} />}
      <div className="grid gap-3 sm:grid-cols-2">
        {marketSessions.map((session) => (
          <SessionCard key={session.id} session={session} now={now} />
        ))}
      </div>
      <SessionTimeline now={now} />
    </>
  );
}

/**
 * Gives an empty list, and so draws nothing, on weekends and outside the overlaps. On a Tuesday at
 * 08:30 UTC it shows Tokyo – London, at 09:00 nothing, since the end hour no longer counts.
 */
const Overlaps = ({ now }: { now: Date }) =>
  overlapsAt(now).map(({ id, name }) => (
    <p
      key={id}
      className="flex items-center gap-2.5 rounded-lg border border-primary/40 bg-primary/8 px-4 py-3 text-sm font-medium text-foreground"
    >
      <PulsingDot className="size-2 bg-primary" />
      {name} Overlap Active
      <Badge variant="warning" className="ml-auto shrink-0">
        High Volatility
      </Badge>
    </p>
  ));

/** Written as the device does, with twelve hours or twenty-four, since this is the reader's own time. */
const localTime = (now: Date) =>
  new Intl.DateTimeFormat(undefined, { hour: "2-digit", minute: "2-digit", second: "2-digit" }).format(now);

/**
 * `formatCountdown` serves as a clock here: 14:05:09 UTC is second 50,709 of the day, which it
 * writes as "14:05:09".
 */
const Clocks = ({ now }: { now: Date | undefined }) => (
  <Card className="grid grid-cols-2 divide-x py-4 text-center">
    <ClockFace name="UTC Time" time={now && formatCountdown(secondOfDay(now))} />
    <ClockFace
      name="Your Local Time"
      time={now && localTime(now)}
      note={now && Intl.DateTimeFormat().resolvedOptions().timeZone}
    />
  </Card>
);

interface ClockFaceProps {
  name: string;
  time: string | undefined;
  /**
   * Left out for UTC. Its paragraph is drawn all the same and keeps a minimum height.
   */
  note?: string | undefined;
}

const ClockFace = ({ name, time, note }: ClockFaceProps) => (
  <div className="min-w-0 px-2">
    <p className="text-xs font-medium text-muted-foreground">{name}</p>
    <p className="figure my-0.5 text-xl font-bold whitespace-nowrap text-foreground sm:text-3xl">{time ?? "—"}</p>
    <p className="min-h-4 text-xs wrap-anywhere text-muted-foreground">{note}</p>
  </div>
);
