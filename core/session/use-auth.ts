import type { Session, User } from "@supabase/supabase-js";
import { createContext, use } from "react";

/** Null, or an error whose message is meant for the user. Refusals never throw. */
export interface AuthResult {
  error: Error | null;
}

export interface AuthContextValue {
  user: User | null;
  session: Session | null;
  /** True until the first answer about the session has arrived. */
  loading: boolean;
  signIn: (email: string, password: string, remember?: boolean) => Promise<AuthResult>;
  signUp: (email: string, password: string, fullName: string, username: string) => Promise<AuthResult>;
  /**
   * Resolves to true once the sessions on all devices have ended. This page is signed out at once, even if that fails.
   */
  signOut: () => Promise<boolean>;
  signInWithOAuth: (provider: "google" | "apple" | "facebook") => Promise<AuthResult>;
}

const unavailable = async (): Promise<AuthResult> => ({ error: new Error("Auth unavailable on this route") });

/** What pages outside any session provider see. */
const signedOut: AuthContextValue = {
  user: null,
  session: null,
  loading: false,
  signIn: unavailable,
  signUp: unavailable,
  signOut: async () => false,
  signInWithOAuth: unavailable,
};

export const AuthContext = createContext(signedOut);

/** The signed-in user and the account operations of the nearest `AuthProvider`. */
export const useAuth = (): AuthContextValue => use(AuthContext);
