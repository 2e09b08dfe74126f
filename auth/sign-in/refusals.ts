const rateLimit = /rate|too many|429|request limit/;
const tooMany = "Too many attempts. Please wait a moment and try again.";

/** What a refused sign-in says to the person at the screen, and whether only the address has yet to be confirmed. */
export function signInRefusal(message: string): { text: string; isUnconfirmed: boolean } {
  const refusal = (text: string, isUnconfirmed = false) => ({ text, isUnconfirmed });
  if (message.includes("Invalid login credentials")) return refusal("Invalid email or password. Please try again.");
  if (rateLimit.test(message)) return refusal(tooMany);
  if (message.includes("Email not confirmed")) {
    return refusal("Please verify your email before signing in. Check your inbox.", true);
  }
  return refusal(message);
}

/** What a refused registration says, and whether the address has an account to sign in to. */
export function registrationRefusal(message: string): { text: string; hasAccount: boolean } {
  const hasAccount = message.includes("already");
  if (hasAccount) return { text: "An account with this email already exists. Please sign in instead.", hasAccount };
  return { text: rateLimit.test(message) ? tooMany : message, hasAccount };
}
