import { backendPublicKey } from "~/core/settings";
import { accessToken } from "./access-token";
import { answerOf } from "./answer-of";

let isSettling = false;

async function settle(refused: string): Promise<void> {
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

/** The browser's `fetch` for the parts of the backend client: in the user's name, with an eye on refused tokens. */
export const signedFetch: typeof fetch = async (address, request) => {
  const headers = new Headers(request?.headers);
  headers.set("apikey", backendPublicKey);
  headers.set("authorization", `Bearer ${await accessToken()}`);
  const answer = await answerOf(address, { ...request, headers });
  if (answer.status === 401) void settle(headers.get("authorization") ?? "");
  return answer;
};
