import { backendPublicKey } from "~/core/settings";
import { learnTime } from "~/ui/clock";
import { accessToken } from "./access-token";
import { answerOf, inTime } from "./answer-of";
import { takeEarlyAnswer } from "./early-reads";

let isSettling = false;

/** Checks whether the session is over, after the backend has refused its token. */
export async function settle(refused: string): Promise<void> {
  if (isSettling) return;
  isSettling = true;
  try {
    const { settleRefusal } = await import("./ended-session");
    await settleRefusal(refused);
  } catch {
    // the next refusal tries again
  } finally {
    isSettling = false;
  }
}

async function send(address: RequestInfo | URL, request: RequestInit | undefined, bearer: Promise<string>) {
  const token = await bearer;
  const headers = new Headers(request?.headers);
  headers.set("apikey", backendPublicKey);
  headers.set("authorization", `Bearer ${token}`);
  const early = await inTime(takeEarlyAnswer(address, request, token)).catch(() => null);
  if (early) learnTime(early, performance.timeOrigin);
  const answer = early ?? (await answerOf(address, { ...request, headers }));
  if (answer.status === 401) void settle(headers.get("authorization") ?? "");
  return answer;
}

/**
 * The browser's `fetch` for the backend's clients: it adds the user's token, and checks the session when the backend
 * refuses it.
 */
export const signedFetch: typeof fetch = (address, request) => send(address, request, accessToken());

/**
 * The same for the last writes of a page that is being left, perhaps because its user signs out: they are sent with the
 * session as it was when this was called, and go on after the page is closed.
 */
export function partingFetch(): typeof fetch {
  const token = accessToken();
  return (address, request) => send(address, { ...request, keepalive: true }, token);
}
