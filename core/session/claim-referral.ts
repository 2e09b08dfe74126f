import { getBackendClient } from "~/core/backend/client";
import { forgetReferralCode, keptReferralCode } from "./referral-code";

/**
 * Tells the backend whose invitation brought this user. Whether the account is new enough is for the backend to decide.
 */
export async function claimReferral(user: { id: string; email?: string }): Promise<void> {
  const referral_code = keptReferralCode();
  if (!referral_code) return;
  const body = { referral_code, new_user_id: user.id, new_user_email: user.email };
  const { error } = await getBackendClient().functions.invoke("process-referral", { body });
  // The code is kept for another try only if the call hasn't reached the backend.
  if (error?.name !== "FunctionsFetchError") forgetReferralCode();
}
