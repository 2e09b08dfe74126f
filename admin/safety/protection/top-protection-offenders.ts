import { tally } from "~/admin/tally";

/** From so many events on it is no accident. */
const fewest = 3;
const mostListed = 5;

/**
 * Who causes most of the events, with how many. They come newest first: of two with as many, the one who was caught last
 * comes first.
 */
export function topProtectionOffenders(events: { user_id: string | null }[]): [userId: string, events: number][] {
  return tally(events.flatMap(({ user_id }) => user_id ?? []))
    .filter(([, count]) => count >= fewest)
    .sort(([, one], [, other]) => other - one)
    .slice(0, mostListed);
}
