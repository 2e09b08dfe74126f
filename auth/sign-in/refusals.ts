import type { AuthFieldName, AuthFormFault } from "./check-auth-form";

const rateLimit = /rate|too many|429|request limit/;
const tooMany = "Too many attempts. Please wait a moment and try again.";

/** The text to show for a refused sign-in, and the view in which the user can go on, if there is one. */
export function signInRefusal(message: string): { text: string; next: "unconfirmed" | "suspended" | null } {
  const refusal = (text: string, next: "unconfirmed" | "suspended" | null = null) => ({ text, next });
  if (message.includes("Invalid login credentials")) return refusal("Invalid email or password. Please try again.");
  if (rateLimit.test(message)) return refusal(tooMany);
  if (message.includes("Email not confirmed")) {
    return refusal("Please verify your email before signing in. Check your inbox.", "unconfirmed");
  }
  return refusal(message, message.includes("suspended") ? "suspended" : null);
}

/** The text to show for a refused registration, and whether the address already has an account. */
export function registrationRefusal(message: string): { text: string; hasAccount: boolean } {
  const hasAccount = message.includes("already");
  if (hasAccount) return { text: "An account with this email already exists. Please sign in instead.", hasAccount };
  return { text: rateLimit.test(message) ? tooMany : message, hasAccount };
}

const words: [AuthFieldName, RegExp][] = [
  ["password", /password/i],
  ["email", /email/i],
  ["username", /username/i],
  ["fullName", /\bname\b/i],
];

/** Finds the field that the backend complains of, which only the words of its message tell. There may be none. */
export const refusedField = (message: string): AuthFormFault => ({
  message,
  fields: words.flatMap(([field, word]) => (word.test(message) ? field : [])).slice(0, 1),
});
