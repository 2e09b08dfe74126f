/**
 * Sums up a curve in one sentence that names its highest, lowest and last point, or gives an empty
 * text without points.
 */
interface Point {
  label: string;
  value: number;
}

/** Where a curve has been, for those who can't see it. */
export function extremesInWords(points: readonly Point[], write: (value: number) => string): string {
  const [first] = points;
  if (!first) return "";
  const say = ({ value, label }: Point) => `${write(value)} (${label})`;
  // Of equal values the earliest stays: for 5, 9, 9 this is the second point.
  const highest = points.reduce((best, point) => (point.value > best.value ? point : best), first);
  const lowest = points.reduce((best, point) => (point.value < best.value ? point : best), first);
  return `Highest ${say(highest)}, lowest ${say(lowest)}, last ${say(points.at(-1) ?? first)}.`;
}
