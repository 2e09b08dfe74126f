import { readStored } from "../storage";

export const decisionKey = "vn_cookie_consent";

/** Whether this device's user has said which cookies may be set. */
export const hasCookieDecision = (): boolean => Boolean(readStored(decisionKey));
