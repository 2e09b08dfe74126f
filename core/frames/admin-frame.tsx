import { useLayoutEffect } from "react";
import { Outlet } from "react-router";
import { AdminShell } from "~/admin/shell/admin-shell";
import { useOwnNews } from "~/core/alerts/use-own-news";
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

/** The console has no bell. Whose rights are changed meanwhile sees it here, too. */
function OwnNews() {
  useOwnNews();
  return null;
}

/** Made once, as in the signed-in frame. */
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
