import type { Session } from "@supabase/supabase-js";
import { type ReactNode, useEffect, useMemo, useState } from "react";
import { followSession } from "~/core/backend/follow-session";
import { signIn, signInWithOAuth, signOut, signUp } from "./account-actions";
import { AuthContext, type AuthContextValue } from "./use-auth";

interface SessionState {
  session: Session | null;
  loading: boolean;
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
      signIn,
      signUp,
      signInWithOAuth,
      signOut: () => {
        setState({ session: null, loading: false });
        return signOut();
      },
    }),
    [session, loading],
  );
  return <AuthContext value={value}>{children}</AuthContext>;
}
