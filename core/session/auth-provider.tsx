import { isAuthRetryableFetchError, type Session } from "@supabase/supabase-js";
import { type ReactNode, useEffect, useMemo, useState } from "react";
import { getBackendClient } from "~/core/backend/client";
import { followSession } from "~/core/backend/follow-session";
import { forgetSession } from "~/core/backend/session-store";
import { signIn, signInWithOAuth, signOut, signUp } from "./account-actions";
import { AuthContext, type AuthContextValue } from "./use-auth";

interface SessionState {
  session: Session | null;
  loading: boolean;
}

/** Holds the session for the components inside. Every provider of a page follows the same client. */
export function AuthProvider({ children }: { children: ReactNode }) {
  const [{ session, loading }, setState] = useState<SessionState>({ session: null, loading: true });

  useEffect(() => {
    let mounted = true;
    const settle = (next: Session | null) => {
      if (mounted) setState({ session: next, loading: false });
    };
    const stopFollowing = followSession(settle);
    getBackendClient()
      .auth.getSession()
      .then(({ data, error }) => {
        // Without a network the stored session is still good: it is only out of reach.
        if (error && !isAuthRetryableFetchError(error) && mounted) forgetSession();
        settle(error ? null : data.session);
      })
      .catch(() => settle(null));
    return () => {
      mounted = false;
      stopFollowing();
    };
  }, []);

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
