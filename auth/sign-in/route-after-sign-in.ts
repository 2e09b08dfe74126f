import { getBackendClient } from "~/core/backend/client";
import { cleanPath } from "~/core/locale/routing";
import { forgetReturnPath, keptReturnPath } from "./return-path";

const leadsNowhere = (path: string) => ["/", "/auth"].includes(cleanPath(path.split(/[?#]/, 1)[0] ?? ""));

/** Where a signed-in user goes: somebody without a role first meets the wizard. */
export async function routeAfterSignIn(userId: string): Promise<string> {
  const returnPath = keptReturnPath();
  try {
    const roles = getBackendClient().from("user_roles").select("role").eq("user_id", userId);
    // Many hold two roles, and one row is enough to know.
    const { data } = await roles.limit(1);
    forgetReturnPath();
    if (!data?.[0]?.role) return "/onboarding";
    return returnPath && !leadsNowhere(returnPath) ? returnPath : "/dashboard";
  } catch (error) {
    console.error("Auth check error:", error);
    return "/onboarding";
  }
}
