import { rightNow } from "~/ui/clock";
import { clockTime, dateText, timeBetween } from "~/ui/format/dates";

const day = 86_400_000;

/** When the last message of a chat came: today by the clock, this week by the day, before that in words. */
export function chatTime(time: string, now = rightNow()): string {
  const age = now.getTime() - Date.parse(time);
  if (age < day) return clockTime(time);
  return age < 7 * day ? dateText(time, "EEE") : timeBetween(time, now);
}
