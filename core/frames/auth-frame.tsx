import { Outlet } from "react-router";
import { AuthBrandPanel } from "~/auth/sign-in/auth-brand-panel";
import { AuthProvider } from "~/core/session/auth-provider";

/** The brand beside the pages on which people sign in, confirm an address and choose a new password. */
export default function AuthLayout() {
  return (
    <AuthProvider>
      <div className="flex min-h-dvh flex-col lg:grid lg:grid-cols-[0.9fr_1.1fr]">
        <AuthBrandPanel />
        {/* On phones the form begins at the top. It fills the screen, and would move while it loads if it were
            centred. */}
        <main className="flex flex-1 flex-col items-center px-4 pt-2 pb-[calc(2rem+max(var(--mobile-nav-height),env(safe-area-inset-bottom)))] sm:justify-center sm:px-8 lg:py-10">
          <Outlet />
        </main>
      </div>
    </AuthProvider>
  );
}
