import { type MarketSession, sessionOverlaps, twoDigits } from "./market-sessions";

const day = 24 * 60 * 60;

/** The seconds since midnight UTC. */
export const secondOfDay = (now: Date): number =>
  now.getUTCHours() * 3600 + now.getUTCMinutes() * 60 + now.getUTCSeconds();

/** Whether a time lies between two hours. The first hour belongs to the range, the last doesn't. */
export function isWithinUtcWindow(minuteOfDay: number, startHour: number, endHour: number): boolean {
  const [start, end] = [startHour * 60, endHour * 60];
  return start < end ? minuteOfDay >= start && minuteOfDay < end : minuteOfDay >= start || minuteOfDay < end;
}

/** The markets are closed from Friday 22:00 to Sunday 22:00 UTC. */
export const isWeekend = (now: Date): boolean => {
  const twoHoursOn = new Date(now.getTime() + 2 * 3_600_000).getUTCDay();
  return twoHoursOn === 6 || twoHoursOn === 0;
};

const isOpenBetween = (now: Date, startHour: number, endHour: number): boolean =>
  !isWeekend(now) && isWithinUtcWindow(Math.floor(secondOfDay(now) / 60), startHour, endHour);

export const isOpenAt = (now: Date, { openUtc, closeUtc }: MarketSession): boolean =>
  isOpenBetween(now, openUtc, closeUtc);

/** The overlaps of two sessions that are open at this time. */
export const overlapsAt = (now: Date) =>
  sessionOverlaps.filter(({ startUtc, endUtc }) => isOpenBetween(now, startUtc, endUtc));

export function secondsUntilUtcHour(now: Date, hour: number): number {
  const left = hour * 3600 - secondOfDay(now);
  return left > 0 ? left : left + day;
}

/**
 * The seconds until an open session closes or a closed one opens. On Fridays, the next opening is after the weekend.
 */
export function secondsUntilChange(now: Date, session: MarketSession): number {
  if (isOpenAt(now, session)) return secondsUntilUtcHour(now, session.closeUtc);
  let left = secondsUntilUtcHour(now, session.openUtc);
  while (isWeekend(new Date(now.getTime() + left * 1000))) left += day;
  return left;
}

/** "03:31:01" */
export const formatCountdown = (seconds: number): string =>
  [Math.floor(seconds / 3600), Math.floor((seconds % 3600) / 60), seconds % 60].map(twoDigits).join(":");

/** The part of an open session that is over, from 0 to 1. */
export function sessionProgress(now: Date, session: MarketSession): number {
  if (!isOpenAt(now, session)) return 0;
  const open = session.openUtc * 3600;
  const length = (session.closeUtc * 3600 - open + day) % day;
  return ((secondOfDay(now) - open + day) % day) / length;
}

/** The place of a session on a day's timeline. One that runs past midnight has two pieces. */
export const segmentsOf = ({ openUtc, closeUtc }: MarketSession): [start: number, hours: number][] =>
  openUtc < closeUtc
    ? [[openUtc, closeUtc - openUtc]]
    : [
        [openUtc, 24 - openUtc],
        [0, closeUtc],
      ];
