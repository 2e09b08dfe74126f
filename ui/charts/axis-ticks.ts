/** Round numbers from the lowest to the highest value, zero among them. */
export function axisTicks(values: readonly number[]): number[] {
  const low = Math.min(0, ...values);
  const high = Math.max(0, ...values);
  // The axis covers at least 1, so that tiny values are drawn as small bars.
  const [from, to] = high - low >= 1 ? [low, high] : high > 0 || low === 0 ? [low, 1] : [-1, high];
  // Counts and other whole numbers get no ticks between them.
  const least = Math.max((to - from) / 4, values.every(Number.isInteger) ? 1 : 0);
  const unit = 10 ** Math.floor(Math.log10(least));
  const step = unit * ([1, 2, 2.5, 5].find((factor) => factor * unit >= least) ?? 10);
  const first = Math.floor(from / step);
  return Array.from({ length: Math.ceil(to / step) - first + 1 }, (_, at) => (first + at) * step);
}
