/** By how much the backend's clock is ahead of the device's, as far as its answers have shown. */
let ahead = 0;

/** The time by which everything in the backend is dated, in milliseconds. The device's own clock can be off by hours. */
export const currentTime = (): number => Date.now() + ahead;

export const rightNow = (): Date => new Date(currentTime());

/**
 * Learns the backend's time from an answer's `date`, which names a whole second: it was written after the request had
 * been sent, and before the answer came. The clock is moved only if it contradicts that, so that it stays as it is on a
 * device whose clock is right.
 */
export function learnTime(answer: Response, sentAt: number): void {
  const written = Date.parse(answer.headers.get("date") ?? "");
  if (written) ahead = Math.max(written - Date.now(), Math.min(written + 999 - sentAt, ahead));
}
