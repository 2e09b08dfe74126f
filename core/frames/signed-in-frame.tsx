import { useQueryClient } from "@tanstack/react-query";
import { useEffect, useLayoutEffect } from "react";
import { Outlet } from "react-router";
import { UpgradeFunnelProvider } from "~/core/entitlements/upgrade-funnel";
import { AuthProvider } from "~/core/session/auth-provider";
import { PickUsernameGate } from "~/core/session/pick-username-gate";
import { RequireAuth } from "~/core/session/require-auth";
import { RoleProvider } from "~/core/session/role-provider";
import { UserQueries } from "~/core/session/user-queries";
import { enterFrameTheme } from "~/core/theme/theme";
import { PushNotificationPrompt } from "~/core/web-push/push-notification-prompt";
import { AppLayoutShell } from "./signed-in/app-layout-shell";

/** These pages use the signed-in frame's theme. */
export const handle = { signedIn: true };

/** Everything that only a signed-in user sees. */
export default function SignedInLayout() {
  useLayoutEffect(enterFrameTheme, []);
  const publicQueries = useQueryClient();
  // Public pages read anew after this frame, since their user may have followed or bought something here.
  useEffect(() => () => void publicQueries.invalidateQueries({ refetchType: "none" }), [publicQueries]);
  return frame;
}

/** Made once: the router draws this component anew for every page, and the frame would be drawn with it. */
const frame = (
  <AuthProvider>
    <RoleProvider>
      <UpgradeFunnelProvider>
        <UserQueries>
          <RequireAuth>
            <AppLayoutShell>
              <Outlet />
            </AppLayoutShell>
            <PickUsernameGate />
            <PushNotificationPrompt />
          </RequireAuth>
        </UserQueries>
      </UpgradeFunnelProvider>
    </RoleProvider>
  </AuthProvider>
);
