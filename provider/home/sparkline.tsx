import { cn } from "~/ui/cn";
import { sparklineGradientId, sparklinePaths } from "./sparkline-paths";

interface SparklineProps {
  data: readonly number[];
  width?: number;
  height?: number;
  /** By default the colour of the text around it. */
  color?: string;
  className?: string;
  /** Without a label it is hidden from screen readers. */
  ariaLabel?: string;
}

/** A few values as a line, small enough to stand beside a figure. */
export function Sparkline({
  data,
  width = 56,
  height = 18,
  color = "currentColor",
  className,
  ariaLabel,
}: SparklineProps) {
  if (data.length === 0) return null;
  const { line, area } = sparklinePaths(data, width, height);
  const gradient = sparklineGradientId(data, width, height);
  return (
    <svg
      width={width}
      height={height}
      viewBox={`0 0 ${width} ${height}`}
      role="img"
      aria-label={ariaLabel ?? "Trend sparkline"}
      aria-hidden={!ariaLabel}
      // Where the line runs along an edge, half of its width lies outside.
      className={cn("shrink-0 overflow-visible", className)}
    >
      <linearGradient id={gradient} x1="0" y1="0" x2="0" y2="1">
        <stop offset="0" stopColor={color} stopOpacity={0.25} />
        <stop offset="1" stopColor={color} stopOpacity={0} />
      </linearGradient>
      <path d={area} fill={`url(#${gradient})`} />
      <path
        d={line}
        fill="none"
        stroke={color}
        strokeWidth={1.25}
        strokeLinecap="round"
        strokeLinejoin="round"
        vectorEffect="non-scaling-stroke"
      />
    </svg>
  );
}
