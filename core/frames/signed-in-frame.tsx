import { Outlet } from "react-router";
import { AuthProvider } from "~/core/session/auth-provider";
import { RequireAuth } from "~/core/session/require-auth";

/** The shell's own theme choice decides on these pages. */
export const handle = { shell: true };

/** Everything that only a signed-in user sees. */
export default function SignedInLayout() {
  return (
    <AuthProvider>
      <RequireAuth>
        <Outlet />
      </RequireAuth>
    </AuthProvider>
  );
}
