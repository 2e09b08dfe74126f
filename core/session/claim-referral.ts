import { getBackendClient } from "~/core/backend/client";
import { forgetReferralCode, keptReferralCode } from "./referral-code";

/** Tells the backend whose invitation brought this user. It knows by itself whether the account is a new one. */
export async function claimReferral(user: { id: string; email?: string }): Promise<void> {
  const referral_code = keptReferralCode();
  if (!referral_code) return;
  const body = { referral_code, new_user_id: user.id, new_user_email: user.email };
  const { error } = await getBackendClient().functions.invoke("process-referral", { body });
  // Only a call that never arrived is worth keeping the code for.
  if (error?.name !== "FunctionsFetchError") forgetReferralCode();
}
