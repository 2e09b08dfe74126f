import { useQueryClient } from "@tanstack/react-query";
import { type ReactNode, useEffect, useLayoutEffect, useState } from "react";
import { Outlet } from "react-router";
import { UpgradeFunnelProvider } from "~/core/entitlements/upgrade-funnel";
import { QueryProvider } from "~/core/query/query-provider";
import { AuthProvider } from "~/core/session/auth-provider";
import { PickUsernameGate } from "~/core/session/pick-username-gate";
import { RequireAuth } from "~/core/session/require-auth";
import { RoleProvider } from "~/core/session/role-provider";
import { useAuth } from "~/core/session/use-auth";
import { enterFrameTheme } from "~/core/theme/theme";
import { PushNotificationPrompt } from "~/core/web-push/push-notification-prompt";
import { AppLayoutShell } from "./signed-in/app-layout-shell";

/** The signed-in frame's own theme choice decides on these pages. */
export const handle = { signedIn: true };

/** Everything that only a signed-in user sees. */
export default function SignedInLayout() {
  useLayoutEffect(enterFrameTheme, []);
  const publicQueries = useQueryClient();
  // Whoever goes back to a public page may have followed or bought here what it shows.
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

/** A cache for one user: whoever signs in next starts with an empty one. */
function UserQueries({ children }: { children: ReactNode }) {
  const { user, loading } = useAuth();
  const userId = loading ? undefined : (user?.id ?? null);
  const [owner, setOwner] = useState(userId);
  const [changes, setChanges] = useState(0);
  if (userId !== owner) {
    setOwner(userId);
    // Nothing is read before it is known who is there: the first one takes over the frame as it was built.
    if (owner !== undefined) setChanges(changes + 1);
  }
  return (
    <QueryProvider key={changes}>
      <FailedReads />
      {children}
    </QueryProvider>
  );
}

/** An expired session is renewed as soon as the backend answers again, and so is what couldn't be read without it. */
function FailedReads() {
  const { session } = useAuth();
  const queries = useQueryClient();
  const token = session?.access_token;
  useEffect(() => {
    if (token) void queries.refetchQueries({ type: "active", predicate: ({ state }) => state.status === "error" });
  }, [token, queries]);
  return null;
}
