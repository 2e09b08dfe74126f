interface SparklinePaths {
  line: string;
  /** The line, closed along the bottom. */
  area: string;
}

/** The way through all values, from one side of the picture to the other. 0 always lies within its height. */
export function sparklinePaths(data: readonly number[], width: number, height: number): SparklinePaths {
  const low = Math.min(...data, 0);
  const span = Math.max(...data, 0) - low || 1;
  const step = data.length > 1 ? width / (data.length - 1) : 0;
  const points = data.map((value, at) => {
    const y = height - ((value - low) / span) * height;
    return `${(at * step).toFixed(2)},${y.toFixed(2)}`;
  });
  const line = `M ${points.join(" L ")}`;
  return { line, area: `${line} L ${width},${height} L 0,${height} Z` };
}

export const sparklineGradientId = (data: readonly number[], width: number, height: number): string =>
  `sparkline-grad-${data.join("-").slice(0, 16)}-${width}x${height}`;
