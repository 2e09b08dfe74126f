/*
 * Carries out sign-in and registration through the sign-in client and turns each outcome into an
 * `AuthResult`, so that errors the service returns reach the caller as values. A kept referral
 * code travels along with a registration or a provider's sign-in. After a registration by
 * password, the mails and the referral claim are started through the backend client without being
 * awaited.
 */
import { getBackendClient } from "~/core/backend/client";
import { rememberSession } from "~/core/backend/session-store";
import { signInClient } from "~/core/backend/sign-in-client";
import { claimReferral } from "./claim-referral";
import { keptReferralCode } from "./referral-code";
import { mailedReturn } from "./return-path";
import type { AuthContextValue, AuthResult } from "./use-auth";

const result = (error: { message: string } | null): AuthResult => ({ error: error && new Error(error.message) });

/** Makes the sign-in service's cookies end with the browser, as the session does. */
function makeCookiesTemporary(): void {
  // Without cookies the split gives one empty string, which the prefix check skips. Writing a
  // cookie without an expiry makes it last only for the browser session.
  for (const cookie of document.cookie.split("; ")) {
    if (cookie.startsWith("sb-")) {
      // biome-ignore lint/suspicious/noDocumentCookie: the cookie store can't write a cookie back unchanged
      document.cookie = `${cookie}; path=/; SameSite=Lax`;
    }
  }
}

export const signIn: AuthContextValue["signIn"] = async (email, password, remember = true) => {
  // Has to come before the request, since the client stores the session while it signs in. The
  // choice is taken back right after, also when the sign-in was refused.
  rememberSession(remember);
  const { error } = await signInClient().signInWithPassword({ email, password });
  rememberSession(null);
  if (!error && !remember) makeCookiesTemporary();
  return result(error);
};

/**
 * Sends the messages that follow a registration. Nobody waits for them, and a failure doesn't matter to the new user.
 */
function announceAccount(user: { id: string }, email: string, fullName: string): void {
  const { functions } = getBackendClient();
  // The catch keeps a failed call from becoming an unhandled rejection, as nobody awaits these
  // promises.
  const send = (name: string, body: Record<string, unknown>) => functions.invoke(name, { body }).catch(() => null);
  void send("notify-new-signup", { new_user_email: email, full_name: fullName || null });
  void send("send-transactional-email", {
    templateName: "welcome-email",
    recipientEmail: email,
    idempotencyKey: `welcome-${user.id}`,
    templateData: fullName ? { name: fullName } : {},
  });
  void claimReferral({ id: user.id, email }).catch(() => {});
}

export const signUp: AuthContextValue["signUp"] = async (email, password, fullName, username) => {
  const referral = keptReferralCode();
  const { data, error } = await signInClient().signUp({
    email,
    password,
    options: {
      emailRedirectTo: mailedReturn(),
      data: {
        full_name: fullName,
        username: username.trim().toLowerCase(),
        ...(referral && { referred_by: referral }),
      },
    },
  });
  if (error) return result(error);
  // For an address that is already registered, the service can answer without an error but with a
  // user that has no identities.
  if (data.user && !data.user.identities?.length) {
    return result({ message: "An account with this email already exists. Please sign in instead." });
  }
  if (data.user) announceAccount(data.user, email, fullName);
  return result(null);
};

export const signInWithOAuth: AuthContextValue["signInWithOAuth"] = async (provider) => {
  const referral = keptReferralCode();
  // The browser leaves for the provider and returns to the callback page. No user is known here
  // yet, so no account is announced.
  const { error } = await signInClient().signInWithOAuth({
    provider,
    options: {
      redirectTo: `${window.location.origin}/auth/callback`,
      ...(referral && { queryParams: { referred_by: referral } }),
    },
  });
  return result(error);
};
