import { forget, readStored, store } from "~/core/storage";

const key = "vornacle_referral";

/** The code of whoever sent this visitor here; a later link replaces it. */
export const keepReferralCode = (code: string): void => store(key, code);
export const keptReferralCode = (): string | null => readStored(key) || null;
export const forgetReferralCode = (): void => forget(key);
