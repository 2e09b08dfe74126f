import { readStored, store } from "~/core/storage";

export const engagedKey = "vn_push_engaged_at";

/** Notes when this browser's user first showed interest; the invitation to pushes waits for it. */
export function markPushEngagement(): void {
  if (readStored(engagedKey) === null) store(engagedKey, String(Date.now()));
}
