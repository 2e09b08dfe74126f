import { readStored, store } from "~/core/storage";
import { engagedKey } from "./mark-push-engagement";

const dismissedKey = "vn_push_dismissed_at";
const rest = 7 * 24 * 3600_000;
const patience = 45_000;

/** How long ago the stored moment is; null when none is stored. A value that is no time is long past. */
function age(key: string): number | null {
  const text = readStored(key);
  return text === null ? null : Date.now() - (Number(text) || 0);
}

export const dismissInvitation = (): void => store(dismissedKey, String(Date.now()));

export const wasDismissedLately = (): boolean => (age(dismissedKey) ?? rest) < rest;

/** True once the user has had some time with the first thing they followed. */
export const isEngaged = (): boolean => (age(engagedKey) ?? 0) >= patience;
