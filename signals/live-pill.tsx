/*
 * A small pill with a pulsing dot, saying LIVE unless it is given another text.
 */
import { PulsingDot } from "~/ui/pulsing-dot";

export const LivePill = ({ text = "LIVE" }: { text?: string }) => (
  <span className="inline-flex items-center gap-1 rounded-full bg-buy/12 px-2 py-0.5 text-10 font-semibold text-buy">
    <PulsingDot className="bg-buy" />
    {text}
  </span>
);
