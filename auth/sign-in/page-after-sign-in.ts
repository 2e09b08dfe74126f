import { forgetReturnPath, keptReturnPath } from "~/core/session/return-path";

/** Somebody without a role first meets the wizard, and afterwards the page they came for. */
export function pageAfterSignIn(roles: { role: string | null }[] | null): string {
  if (!roles?.[0]?.role) return "/onboarding";
  const returnPath = keptReturnPath();
  forgetReturnPath();
  return returnPath ?? "/dashboard";
}
