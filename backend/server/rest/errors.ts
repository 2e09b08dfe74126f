import { json } from "../http";

/** A refusal in the form that the client package hands on to the page. */
export class RestError extends Error {
  constructor(
    readonly status: number,
    readonly code: string,
    message: string,
    readonly details: string | null = null,
    readonly hint: string | null = null,
  ) {
    super(message);
  }
}

export const unreadable = (what: string) => new RestError(400, "PGRST100", `Cannot read ${what}`);

export const unknownColumn = (column: string, table: string) =>
  new RestError(400, "42703", `column "${column}" of "${table}" does not exist`);

/** What the database's own errors carry. */
interface DatabaseError extends Error {
  code: string;
  detail?: string;
  hint?: string;
}

export const isDatabaseError = (error: unknown): error is DatabaseError =>
  error instanceof Error && "code" in error && /^[0-9A-Z]{5}$/.test(String(error.code));

/** A value that has no such form, or that a rule of its table refuses. */
export const isBadInput = (code: string) => /^2[23]/.test(code);

/** Lost connections, waits in a circle, exhausted memory and inner faults are nothing that a caller could put right. */
const isServerFault = (code: string) => /^(08|40|53|57|58|XX)/.test(code);

function statusOf(code: string, signedIn: boolean): number {
  if (code === "42501") return signedIn ? 403 : 401;
  return code === "23505" || code === "23503" ? 409 : 400;
}

/** The answer for an error that the caller may see; any other is thrown on. */
export function refusal(error: unknown, signedIn: boolean): Response {
  if (isDatabaseError(error) && error.code === "57014") {
    return refusal(new RestError(400, "54000", "The request takes too long: ask for less at once"), signedIn);
  }
  if (error instanceof RestError) {
    const { status, code, message, details, hint } = error;
    return json({ code, message, details, hint }, status);
  }
  if (isDatabaseError(error) && !isServerFault(error.code)) {
    const { code, message, detail = null, hint = null } = error;
    return json({ code, message, details: detail, hint }, statusOf(code, signedIn));
  }
  throw error;
}
