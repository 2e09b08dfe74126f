import { readStored } from "../storage";

export const decisionKey = "vn_cookie_consent";

/** Whether this device's user has said which cookies may be set. */
export const hasCookieDecision = (): boolean => Boolean(readStored(decisionKey));

export const preferencesKey = "vn_cookie_prefs";

/** Whether they have agreed to be counted. Without an answer they haven't. */
export function mayCount(): boolean {
  const decision = readStored(decisionKey);
  if (decision !== "custom") return decision === "accepted";
  try {
    return JSON.parse(readStored(preferencesKey) ?? "")?.analytics === true;
  } catch {
    return false;
  }
}
