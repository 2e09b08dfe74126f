import { plainFigure } from "~/tools/calculator/figures";

const radius = 36;
const length = 2 * Math.PI * radius;
const circle = { cx: 44, cy: 44, r: radius, fill: "none", strokeWidth: 6 };

/** The share of trades that must win to lose nothing, as a part of a ring. */
export const BreakevenRing = ({ pct }: { pct: number }) => (
  <div className="relative size-22 shrink-0">
    <svg viewBox="0 0 88 88" aria-hidden className="-rotate-90">
      <circle {...circle} className="stroke-muted" />
      <circle
        {...circle}
        strokeLinecap="round"
        strokeDasharray={`${(pct / 100) * length} ${length}`}
        className="stroke-primary"
      />
    </svg>
    <span className="figure absolute inset-0 flex items-center justify-center text-sm font-bold text-foreground">
      {plainFigure(pct, 1)}%
    </span>
  </div>
);
