import { useLayoutEffect } from "react";
import { Outlet } from "react-router";
import { AdminShell } from "~/admin/shell/admin-shell";
import { useOwnNews } from "~/core/alerts/use-own-news";
import { AuthProvider } from "~/core/session/auth-provider";
import { UserQueries } from "~/core/session/user-queries";
import { enterFrameTheme } from "~/core/theme/theme";
import { NextPage } from "./signed-in/next-page";

/** These pages use the signed-in frame's theme. */
export const handle = { signedIn: true };

/** The staff console. */
export default function AdminLayout() {
  useLayoutEffect(enterFrameTheme, []);
  return frame;
}

/**
 * In the signed-in frame the bell hears of decisions about the user. The console has no bell, and follows them here, so
 * that changed rights show at once.
 */
function OwnNews() {
  useOwnNews();
  return null;
}

/** Made once, since the router draws the component above anew for every page. */
const frame = (
  <AuthProvider>
    <UserQueries>
      <OwnNews />
      <AdminShell>
        <NextPage>
          <Outlet />
        </NextPage>
      </AdminShell>
    </UserQueries>
  </AuthProvider>
);
