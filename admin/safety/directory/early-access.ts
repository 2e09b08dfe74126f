import { currentTime } from "~/ui/clock";

/** The day that a date field shows for a stored instant: "2026-05-01". */
export const dayOf = (instant: string | null): string => (instant ? new Date(instant).toISOString().slice(0, 10) : "");

/** The moment at which early access ends: the beginning of the chosen day in UTC. */
export const instantOf = (day: string): string | null => (day ? `${day}T00:00:00.000Z` : null);

/** Whether only Elite members find the provider in the leaderboard. */
export const isEliteOnly = (instant: string | null, now = currentTime()): boolean =>
  instant !== null && new Date(instant).getTime() > now;
