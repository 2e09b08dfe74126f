import { rangePositions, type SignalRange } from "./range-positions";

export function SignalRangeBar(range: SignalRange) {
  const { stop, entry, target } = rangePositions(range);
  return (
    <div className="flex items-center gap-2 text-10 font-semibold">
      <span className="text-sell">SL</span>
      <div className="relative h-1.5 flex-1 rounded-full bg-muted" aria-hidden>
        <Segment from={stop} to={entry} className="bg-sell/35" />
        <Segment from={entry} to={target} className="bg-buy/35" />
        <Marker at={stop} className="bg-sell" />
        <Marker at={entry} className="bg-primary" />
        <Marker at={target} className="bg-buy" />
      </div>
      <span className="text-buy">TP</span>
    </div>
  );
}

const Segment = ({ from, to, className }: { from: number; to: number; className: string }) => (
  <span
    className={`absolute inset-y-0 rounded-full ${className}`}
    style={{ left: `${Math.min(from, to)}%`, width: `${Math.abs(to - from)}%` }}
  />
);

const Marker = ({ at, className }: { at: number; className: string }) => (
  <span className={`absolute -inset-y-1 w-0.5 -translate-x-1/2 rounded-full ${className}`} style={{ left: `${at}%` }} />
);
