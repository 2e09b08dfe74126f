import { counted } from "~/ui/format/counts";
import { plainPercent } from "~/ui/format/percent";
import { pipSize } from "./instrument";

export interface EntryDistance {
  /** "50 pips" for a currency pair, "1.6%" for anything else. */
  label: string;
  isAtEntry: boolean;
  /** Where the market has to move to reach the entry. */
  move: "up" | "down" | "at";
}

/** How far the market still is from a signal's entry; null while either price is unknown. */
export function distanceToEntry(asset: string, entry: number | null, current: number | null): EntryDistance | null {
  if (!entry || !current) return null;
  const delta = entry - current;
  const percent = (delta / current) * 100;
  return {
    label: distanceLabel(pipSize(asset), delta, percent),
    isAtEntry: Math.abs(percent) < 0.01,
    move: Math.abs(delta) < Number.EPSILON ? "at" : delta > 0 ? "up" : "down",
  };
}

function distanceLabel(pip: number | null, delta: number, percent: number): string {
  if (pip === null) return plainPercent(Math.abs(percent), percent < 1 ? 2 : 1);
  return counted(Math.round(Math.abs(delta / pip)), "pip");
}

/** What the market has to do, said above how far it is. */
export const neededMove = ({ isAtEntry, move }: EntryDistance): string =>
  isAtEntry ? "Market is at entry" : `Needs to ${move === "up" ? "rise" : "fall"}`;
