import { rightNow } from "~/ui/clock";

/** Whether somebody born on a day ("1999-04-30") has had their 18th birthday, by the calendar in UTC. */
export function isAdult(dateOfBirth: string, now = rightNow()): boolean {
  const [year, rest] = [now.getUTCFullYear() - 18, now.toISOString().slice(4, 10)];
  return dateOfBirth <= `${year}${rest}`;
}
