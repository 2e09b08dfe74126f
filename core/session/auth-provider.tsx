import type { Session } from "@supabase/supabase-js";
import { type ReactNode, useEffect, useMemo, useState } from "react";
import { noAnswer } from "~/core/backend/answer-of";
import { followSession } from "~/core/backend/follow-session";
import { signOut } from "./sign-out";
import { AuthContext, type AuthContextValue, type AuthResult } from "./use-auth";

interface SessionState {
  session: Session | null;
  loading: boolean;
}

/**
 * Runs an account action, and fetches the code for it first: on most pages with this provider their user is signed in
 * already.
 */
async function accountAction(act: (actions: typeof import("./account-actions")) => Promise<AuthResult>) {
  try {
    return await act(await import("./account-actions"));
  } catch {
    return { error: new Error(noAnswer) };
  }
}

/** Holds the session for the components inside. Every provider of a page follows the same client. */
export function AuthProvider({ children }: { children: ReactNode }) {
  const [{ session, loading }, setState] = useState<SessionState>({ session: null, loading: true });

  useEffect(() => followSession((next) => setState({ session: next, loading: false })), []);

  const value = useMemo<AuthContextValue>(
    () => ({
      user: session?.user ?? null,
      session,
      loading,
      signIn: (...input) => accountAction(({ signIn }) => signIn(...input)),
      signUp: (...input) => accountAction(({ signUp }) => signUp(...input)),
      signInWithOAuth: (...input) => accountAction(({ signInWithOAuth }) => signInWithOAuth(...input)),
      signOut: () => {
        setState({ session: null, loading: false });
        return signOut();
      },
    }),
    [session, loading],
  );
  return <AuthContext value={value}>{children}</AuthContext>;
}
