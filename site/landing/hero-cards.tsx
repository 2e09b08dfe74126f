/*
 * Places four small cards at the corners of the area behind them, two with a price curve and two
 * with a figure over bars. All of their content is fixed and no live data comes in. The cards
 * appear one after the other, with delays from 0.6 to 1.2 seconds, and the `backwards` fill keeps
 * each in its first keyframe until its turn, or it would show early and then jump.
 */
import type { ReactNode } from "react";
import { Badge } from "~/ui/badge";
import { cn } from "~/ui/cn";

/**
 * Bar heights in percent. They are drawn for their look and have no link to the 72.4% above them.
 */
const winRates = [40, 65, 55, 80, 70, 90, 60, 85, 75, 95];
const activeSignals = [30, 50, 45, 70, 85, 60, 75, 90, 65, 80];

/** Decoration around the headline on wide screens. It is neither read out nor pressed. */
export const HeroCards = () => (
  <div className="absolute inset-y-0 left-1/2 hidden w-full max-w-7xl -translate-x-1/2 lg:block">
    <HeroCard className="top-[17%] left-4 animate-[drift-in_1s_0.6s_ease-out_backwards] opacity-70 [--drift-from:-20px_0] xl:left-10">
      <Pair name="BTC/USD" badge={<Badge variant="buy">LONG</Badge>} />
      <Line points="0,24 14,20 28,22 42,14 56,17 70,9 84,11 98,3 112,5" className="stroke-buy" />
    </HeroCard>
    <HeroCard className="top-[22%] right-4 animate-[drift-in_1s_0.8s_ease-out_backwards] opacity-70 [--drift-from:20px_0] xl:right-10">
      <Pair name="EUR/USD" badge={<Badge variant="sell">SHORT</Badge>} />
      <Line points="0,4 14,7 28,5 42,12 56,10 70,17 84,15 98,23 112,21" className="stroke-sell" />
    </HeroCard>
    <HeroCard className="bottom-[17%] left-4 animate-[drift-in_1s_1s_ease-out_backwards] opacity-60 xl:left-20">
      <Figure name="Win Rate" figure="72.4%" />
      <Bars heights={winRates} className="bg-buy" />
    </HeroCard>
    <HeroCard className="right-4 bottom-[13%] animate-[drift-in_1s_1.2s_ease-out_backwards] opacity-60 xl:right-20">
      <Figure name="Active Signals" figure="24" />
      <Bars heights={activeSignals} className="bg-primary" />
    </HeroCard>
  </div>
);

/**
 * Positioned absolutely, so the caller's classes have to name a vertical and a horizontal edge.
 */
const HeroCard = ({ className, children }: { className: string; children: ReactNode }) => (
  <div
    className={cn("absolute w-36 rounded-lg border bg-card p-3 shadow-lg shadow-black/10 xl:w-48 xl:p-4", className)}
  >
    {children}
  </div>
);

const Pair = ({ name, badge }: { name: string; badge: ReactNode }) => (
  <p className="flex items-center justify-between gap-1 figure text-xs font-semibold xl:text-sm">
    {name}
    {badge}
  </p>
);

const Figure = ({ name, figure }: { name: string; figure: string }) => (
  <p className="flex items-baseline justify-between gap-1 text-10 text-muted-foreground xl:text-xs">
    {name}
    <span className="figure text-sm font-bold text-foreground xl:text-base">{figure}</span>
  </p>
);

/**
 * The view box starts at -2 and is 116 wide, while the points run from 0 to 112. That leaves 2
 * units on either side, so the stroke isn't cut off at its ends. A smaller second number lies
 * higher: from "0,24" to "112,5" the line rises.
 */
const Line = ({ points, className }: { points: string; className: string }) => (
  <svg viewBox="-2 0 116 28" className="mt-3 w-full" aria-hidden>
    <polyline points={points} className={cn("fill-none", className)} strokeWidth={2} strokeLinejoin="round" />
  </svg>
);

/**
 * The row has a fixed height, which the percentages need to refer to: 40 fills two fifths of it.
 * Each height is also the React key, so a list must not contain the same value twice.
 */
const Bars = ({ heights, className }: { heights: number[]; className: string }) => (
  <div className="mt-3 flex h-9 items-end gap-1">
    {heights.map((height) => (
      <span key={height} className={cn("flex-1 rounded-t-[1px]", className)} style={{ height: `${height}%` }} />
    ))}
  </div>
);
