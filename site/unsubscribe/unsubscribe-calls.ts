/*
 * Asks one backend function about an unsubscribe link and carries it out. checkToken only reads
 * the token's standing, and unsubscribe makes the change. Failures come back as states and not as
 * exceptions, so callers need no catch.
 */
import { backendPublicKey, backendUrl } from "~/core/settings";

/** The kind of mails that a link ends. */
export type LetterList = "alerts" | "newsletter";

/**
 * Neither function returns "loading"; it is left for the caller to use while waiting.
 */
export type UnsubscribeState = "loading" | "valid" | "success" | "already_unsubscribed" | "invalid" | "error";

const name = "handle-email-unsubscribe";

/** Whether the link's token can still be used. After a failure it counts as invalid. */
export async function checkToken(token: string | null): Promise<{ state: UnsubscribeState; list?: LetterList }> {
  const invalid = { state: "invalid" } as const;
  if (!token || !backendUrl || !backendPublicKey) return invalid;
  try {
    const answer = await fetch(`${backendUrl}/functions/v1/${name}?token=${encodeURIComponent(token)}`, {
      headers: { apikey: backendPublicKey },
    });
    // An answer that isn't JSON throws here and ends as invalid in the catch.
    const { valid, reason, list } = await answer.json();
    if (!answer.ok) return invalid;
    if (valid === false && reason === "already_unsubscribed") return { state: reason };
    return valid === true ? { state: "valid", list } : invalid;
  } catch {
    return invalid;
  }
}

export async function unsubscribe(token: string): Promise<UnsubscribeState> {
  try {
    // Loaded only when needed, and inside the try, so that a script that fails to load also gives
    // "error".
    const { getBackendClient } = await import("~/core/backend/client");
    const { data, error } = await getBackendClient().functions.invoke(name, { body: { token } });
    if (error) return "error";
    if (data.success === true) return "success";
    return data.reason === "already_unsubscribed" ? data.reason : "error";
  } catch {
    return "error";
  }
}
