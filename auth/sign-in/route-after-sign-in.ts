import { getBackendClient } from "~/core/backend/client";
import { forgetReturnPath, keptReturnPath } from "~/core/session/return-path";

/** Where a signed-in user goes: somebody without a role first meets the wizard, and afterwards the page they came for. */
export async function routeAfterSignIn(userId: string): Promise<string> {
  const returnPath = keptReturnPath();
  try {
    const roles = getBackendClient().from("user_roles").select("role").eq("user_id", userId);
    // Many hold two roles, and one row is enough to know.
    const { data } = await roles.limit(1);
    if (!data?.[0]?.role) return "/onboarding";
    forgetReturnPath();
    return returnPath ?? "/dashboard";
  } catch (error) {
    console.error("Auth check error:", error);
    return "/onboarding";
  }
}
