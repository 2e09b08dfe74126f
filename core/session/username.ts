export type UsernameStatus = "idle" | "invalid" | "checking" | "available" | "taken" | "reserved";

const handle = /^[a-z0-9][a-z0-9_]{2,19}$/;

/** The form in which a handle is tested, asked for and saved. */
export const normalisedUsername = (text: string): string => text.trim().toLowerCase();

/** What the text alone says about a handle; null when only the backend can tell. */
export function usernameFormat(text: string): "idle" | "invalid" | null {
  const name = normalisedUsername(text);
  if (!name) return "idle";
  return handle.test(name) ? null : "invalid";
}

/** True for a save that lost the handle to somebody else. */
export const isUsernameConflict = ({ code, message }: { code?: string; message?: string }): boolean =>
  code === "23505" || /unique/i.test(message ?? "");

export function usernameHint(status: UsernameStatus, text: string): string {
  switch (status) {
    case "checking":
      return "Checking…";
    case "available":
      return `@${text} is available`;
    case "taken":
      return "Already taken — pick another";
    case "reserved":
      return "Reserved — pick another";
    case "invalid":
      return "Use 3–20 lowercase letters, digits, or underscores";
    case "idle":
      return "3–20 characters. Letters, numbers, underscores.";
    default:
      return ""; // the backend may know states that this page doesn't
  }
}
