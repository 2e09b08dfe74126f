/*
 * Fits a row of readTracked to PositionRow. Status and price are passed on untouched, so leaving
 * the price out also leaves out the current level and the profit.
 */
import type { ReactNode } from "react";
import { timeAgo } from "~/ui/format/dates";
import { hasOwnEntry } from "../own-trade";
import { PositionRow } from "./position-row";
import type { TrackedSignal } from "./positions";

interface TrackedPositionProps {
  signal: TrackedSignal;
  status?: ReactNode;
  price?: number | null;
}

/** A tracked signal among those that can still be acted on. */
export const TrackedPosition = ({ signal, ...more }: TrackedPositionProps) => (
  <PositionRow
    signal={signal}
    provider={signal.providers.name}
    time={timeAgo(signal.created_at)}
    {...more}
    hasOwnEntry={hasOwnEntry(signal)}
  />
);
