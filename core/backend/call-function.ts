import { getBackendClient } from "./client";

/** The sentence in a refused function's reply, which the client package hides behind one of its own. */
async function reasonOf(error: { message: string; context?: unknown }, otherwise = ""): Promise<string> {
  if (error.context instanceof Error) return error.context.message;
  if (!(error.context instanceof Response)) return error.message;
  const reply = await error.context.json().catch(() => null);
  return typeof reply?.error === "string" && reply.error ? reply.error : otherwise;
}

/**
 * Calls a serverless function. A refusal is thrown with the text that is meant for the person at the screen, or with
 * `otherwise` when it has none: the client package's own words are for developers.
 */
export async function callFunction<T = unknown>(
  name: string,
  body?: Record<string, unknown>,
  otherwise?: string,
): Promise<T> {
  const { data, error } = await getBackendClient().functions.invoke<T>(name, body && { body });
  if (error) throw new Error(await reasonOf(error, otherwise));
  return data as T;
}
