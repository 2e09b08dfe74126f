/**
 * Counts tries by name and refuses further ones until the time since the first has passed.
 * Kept in memory: a restart forgives everybody.
 */
export class TryLimit {
  private readonly counted = new Map<string, { tries: number; until: number }>();

  constructor(
    private readonly most: number,
    private readonly seconds: number,
  ) {}

  /** Counts one try, or several; false when there were too many. */
  allows(name: string, tries = 1): boolean {
    const now = Date.now();
    // The oldest stand first, so the ones that ran out are all at the beginning.
    for (const [old, { until }] of this.counted) {
      if (until > now) break;
      this.counted.delete(old);
    }
    const count = this.counted.get(name) ?? { tries: 0, until: now + this.seconds * 1000 };
    count.tries += tries;
    this.counted.set(name, count);
    return count.tries <= this.most;
  }

  forget(name: string): void {
    this.counted.delete(name);
  }
}
