import { tally } from "~/admin/tally";

/** Somebody with this many events hasn't caused them by accident. */
const fewest = 3;
const mostListed = 5;

/**
 * The users with the most events, and how many each has. `events` have to come newest first: of two users with the same
 * number, the one who was caught last comes first.
 */
export function topProtectionOffenders(events: { user_id: string | null }[]): [userId: string, events: number][] {
  return tally(events.flatMap(({ user_id }) => user_id ?? []))
    .filter(([, count]) => count >= fewest)
    .sort(([, one], [, other]) => other - one)
    .slice(0, mostListed);
}
