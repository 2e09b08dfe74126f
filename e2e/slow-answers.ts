import { createHash } from "node:crypto";
import { ServerResponse } from "node:http";

const longest = 1200;

/**
 * Delays the answers of this process, each for another time and half of them not at all, so that they arrive in an
 * unusual order. The same seed gives the same delays.
 */
export function holdAnswersBack(seed: string): void {
  const asked = new Map<string, number>();
  const delayOf = (request: string) => {
    const times = (asked.get(request) ?? 0) + 1;
    asked.set(request, times);
    const chance = createHash("sha256").update(`${seed} ${request} ${times}`).digest().readUInt32BE() / 2 ** 32;
    return Math.max(0, chance * 2 - 1) * longest;
  };
  const { end } = ServerResponse.prototype;
  ServerResponse.prototype.end = function (this: ServerResponse, ...rest: unknown[]) {
    const delay = delayOf(`${this.req.method} ${this.req.url}`);
    if (delay === 0) return end.apply(this, rest as Parameters<typeof end>);
    setTimeout(() => end.apply(this, rest as Parameters<typeof end>), delay);
    return this;
  } as typeof end;
}
