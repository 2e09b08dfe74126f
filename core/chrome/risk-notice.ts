/*
 * Remembers when the risk banner was dismissed and lets that count for 30 days, after which the
 * banner returns.
 */
import { readStored, store } from "../storage";

const dismissedKey = "vornacle_risk_banner_dismissed_at";
const dismissalLasts = 30 * 24 * 60 * 60 * 1000;

/** A value that isn't a time counts as no dismissal. */
export function isDismissed(stored: string | null, now: number): boolean {
  // Letters give `NaN` and 400 nines give `Infinity`; the finite check rejects both. A time to
  // come gives a negative age and so counts as dismissed.
  const dismissedAt = Number.parseInt(stored ?? "", 10);
  return Number.isFinite(dismissedAt) && now - dismissedAt < dismissalLasts;
}

export const isRiskNoticeDismissed = (): boolean => isDismissed(readStored(dismissedKey), Date.now());

export const dismissRiskNotice = (): void => store(dismissedKey, String(Date.now()));
