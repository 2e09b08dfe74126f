import { useLayoutEffect } from "react";
import { Outlet } from "react-router";
import { AdminShell } from "~/admin/shell/admin-shell";
import { AuthProvider } from "~/core/session/auth-provider";
import { UserQueries } from "~/core/session/user-queries";
import { enterFrameTheme } from "~/core/theme/theme";
import { NextPage } from "./signed-in/next-page";

/** The choice of theme in the signed-in frame holds here, too. */
export const handle = { signedIn: true };

/** The staff console. */
export default function AdminLayout() {
  useLayoutEffect(enterFrameTheme, []);
  return frame;
}

/** Made once, as in the signed-in frame. */
const frame = (
  <AuthProvider>
    <UserQueries>
      <AdminShell>
        <NextPage>
          <Outlet />
        </NextPage>
      </AdminShell>
    </UserQueries>
  </AuthProvider>
);
