import { getBackendClient } from "~/core/backend/client";
import { pageAfterSignIn } from "./page-after-sign-in";

/** Where a signed-in user goes. */
export async function routeAfterSignIn(userId: string): Promise<string> {
  try {
    const roles = getBackendClient().from("user_roles").select("role").eq("user_id", userId);
    // One row is enough to know whether the user has a role; many have two.
    const { data } = await roles.limit(1);
    return pageAfterSignIn(data);
  } catch (error) {
    console.error("Auth check error:", error);
    return "/onboarding";
  }
}
