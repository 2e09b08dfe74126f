export type HandleStatus = "idle" | "checking" | "available" | "taken";

/** What may stand in the field. The backend has the last word when the profile is saved. */
export const typedHandle = (text: string): string => text.toLowerCase().replace(/[^a-z0-9_]/g, "");

export const isTooShort = (handle: string): boolean => handle.length > 0 && handle.length < 3;

/** The line under the field. */
export function handleNote(handle: string, status: HandleStatus): string | null {
  if (isTooShort(handle)) return "Username must be at least 3 characters.";
  if (status === "taken") return `@${handle} is already taken. Try another.`;
  return status === "available" ? `@${handle} is available!` : null;
}
