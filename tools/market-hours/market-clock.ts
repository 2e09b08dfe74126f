import { type MarketSession, sessionOverlaps, twoDigits } from "./market-sessions";

const day = 24 * 60 * 60;

/** Since midnight UTC. */
export const secondOfDay = (now: Date): number =>
  now.getUTCHours() * 3600 + now.getUTCMinutes() * 60 + now.getUTCSeconds();

/** Whether a time lies between two hours, of which the first belongs to it. */
export function isWithinUtcWindow(minuteOfDay: number, startHour: number, endHour: number): boolean {
  const [start, end] = [startHour * 60, endHour * 60];
  return start < end ? minuteOfDay >= start && minuteOfDay < end : minuteOfDay >= start || minuteOfDay < end;
}

const minuteOfDay = (now: Date) => Math.floor(secondOfDay(now) / 60);

export const isOpenAt = (now: Date, { openUtc, closeUtc }: MarketSession): boolean =>
  isWithinUtcWindow(minuteOfDay(now), openUtc, closeUtc);

/** Of two sessions that are open at once. */
export const overlapsAt = (now: Date) =>
  sessionOverlaps.filter(({ startUtc, endUtc }) => isWithinUtcWindow(minuteOfDay(now), startUtc, endUtc));

export function secondsUntilUtcHour(now: Date, hour: number): number {
  const left = hour * 3600 - secondOfDay(now);
  return left > 0 ? left : left + day;
}

/** "03:31:01" */
export const formatCountdown = (seconds: number): string =>
  [Math.floor(seconds / 3600), Math.floor((seconds % 3600) / 60), seconds % 60].map(twoDigits).join(":");

/** How much of an open session is over, from 0 to 1. */
export function sessionProgress(now: Date, session: MarketSession): number {
  if (!isOpenAt(now, session)) return 0;
  const open = session.openUtc * 3600;
  const length = (session.closeUtc * 3600 - open + day) % day;
  return ((secondOfDay(now) - open + day) % day) / length;
}

/** The hours stand for every day; whether there is trade at all depends on the weekday. */
export const isWeekend = (now: Date): boolean => now.getUTCDay() === 0 || now.getUTCDay() === 6;

/** Where a session lies on a day's timeline; one that runs past midnight has two pieces. */
export const segmentsOf = ({ openUtc, closeUtc }: MarketSession): [start: number, hours: number][] =>
  openUtc < closeUtc
    ? [[openUtc, closeUtc - openUtc]]
    : [
        [openUtc, 24 - openUtc],
        [0, closeUtc],
      ];
