/** "1.10" as numbers; whatever doesn't begin with one counts 0. */
const numbersOf = (version: string): number[] =>
  version
    .replace(/^v/, "")
    .split(".")
    .map((part) => Number.parseInt(part, 10) || 0);

/** Whether the candidate is strictly newer than what is installed. */
export function compareVersions(candidate: string, installed: string): boolean {
  const [next, current] = [numbersOf(candidate), numbersOf(installed)];
  for (let at = 0; at < Math.max(next.length, current.length); at++) {
    const difference = (next[at] ?? 0) - (current[at] ?? 0);
    if (difference !== 0) return difference > 0;
  }
  return false;
}
