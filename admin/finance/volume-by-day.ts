import { shortDay } from "~/ui/format/dates";

/** The reader's calendar days up to today, each as the moment when it begins. */
export const lastDays = (count: number, now = new Date()): Date[] =>
  Array.from({ length: count }, (_, at) => new Date(now.getFullYear(), now.getMonth(), now.getDate() - count + 1 + at));

export interface DayVolume {
  label: string;
  volume: number;
}

/** What was paid on each of some days that follow each other. */
export function volumeByDay(payments: { created_at: string; amount: number }[], days: Date[]): DayVolume[] {
  const volumes = new Map(days.map((day) => [day.getTime(), 0]));
  for (const { created_at, amount } of payments) {
    const day = new Date(created_at).setHours(0, 0, 0, 0);
    const volume = volumes.get(day);
    if (volume !== undefined) volumes.set(day, volume + amount);
  }
  return days.map((day) => ({ label: shortDay(day), volume: volumes.get(day.getTime()) ?? 0 }));
}
