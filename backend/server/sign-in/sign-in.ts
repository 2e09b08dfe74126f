import type { Handler } from "../backend";
import { json, Refusal } from "../http";
import { BadToken } from "../tokens";
import { changeUser, getUser, signOut, verify } from "./account";
import { token } from "./grants";
import { resend, sendPhoneLink, signUp } from "./new-accounts";

const calls = new Map<string, Handler>([
  ["POST signup", signUp],
  ["POST resend", resend],
  ["POST otp", sendPhoneLink],
  ["POST token", token],
  ["POST verify", verify],
  ["GET user", getUser],
  ["PUT user", changeUser],
  ["POST logout", signOut],
]);

/** The client reads `code` only next to this header. */
function refused(status: number, code: string, message: string): Response {
  return json({ code, error_code: code, message }, status, { "x-supabase-api-version": "2024-01-01" });
}

/** Everything below `/auth/v1/`. */
export const signIn: Handler = async (request, backend, url) => {
  const call = calls.get(`${request.method} ${url.pathname.slice("/auth/v1/".length)}`);
  if (!call) return refused(404, "not_found", "The sign-in service has no such call");
  try {
    return await call(request, backend, url);
  } catch (error) {
    if (error instanceof Refusal) return refused(error.status, error.code ?? "refused", error.message);
    if (error instanceof BadToken) return refused(401, "bad_jwt", error.message);
    throw error;
  }
};
