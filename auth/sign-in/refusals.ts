const rateLimit = /rate|too many|429|request limit/;
const tooMany = "Too many attempts. Please wait a moment and try again.";

/** What a refused sign-in says to the person at the screen. */
export function signInRefusal(message: string): string {
  if (message.includes("Invalid login credentials")) return "Invalid email or password. Please try again.";
  if (rateLimit.test(message)) return tooMany;
  if (message.includes("Email not confirmed")) return "Please verify your email before signing in. Check your inbox.";
  return message;
}

/** What a refused registration says, and whether the address has an account to sign in to. */
export function registrationRefusal(message: string): { text: string; hasAccount: boolean } {
  const hasAccount = message.includes("already");
  if (hasAccount) return { text: "An account with this email already exists. Please sign in instead.", hasAccount };
  return { text: rateLimit.test(message) ? tooMany : message, hasAccount };
}
