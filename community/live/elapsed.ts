import { useEffect, useReducer } from "react";
import { currentTime } from "~/ui/clock";

const twoDigits = (count: number) => String(count).padStart(2, "0");

/** 125 seconds are 2:05. */
export const formatMinutes = (seconds: number): string => `${Math.floor(seconds / 60)}:${twoDigits(seconds % 60)}`;

/** The same with hours, once there are any: 3725 seconds are 1:02:05. */
export function formatElapsed(seconds: number): string {
  const hours = Math.floor(seconds / 3600);
  return hours > 0 ? `${hours}:${formatMinutes(seconds % 3600).padStart(5, "0")}` : formatMinutes(seconds);
}

/** Whole seconds, and never less than 0: the moment may come from a device whose clock is ahead of this one. */
export const secondsSince = (moment: string): number =>
  Math.max(0, Math.floor((currentTime() - new Date(moment).getTime()) / 1000));

/**
 * Counts the seconds while it is shown. Each tick looks at the clock, since a tab in the background ticks less often.
 */
export function useElapsedSeconds(since: string | null): number {
  const [, tick] = useReducer((ticks: number) => ticks + 1, 0);
  useEffect(() => {
    if (!since) return;
    const timer = setInterval(tick, 1000);
    return () => clearInterval(timer);
  }, [since]);
  return since ? secondsSince(since) : 0;
}
