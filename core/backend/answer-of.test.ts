// @vitest-environment jsdom
import { afterEach, expect, it, vi } from "vitest";
import { callFunction } from "./call-function";
import { getBackendClient } from "./client";
import { fileClient } from "./file-client";
import { signInClient } from "./sign-in-client";

afterEach(() => void vi.unstubAllGlobals());

/**
 * Repeats the sentence from answer-of.ts word for word, so rewording it there fails these tests
 * until both agree.
 */
const noAnswer = "Vornacle isn't answering right now. Check your connection and try again.";
/**
 * Fails the way a browser's fetch does: with the signal's own reason if the request was already
 * given up, otherwise with a TypeError. answerOf tells the two apart by the same signal.
 */
const noNetwork = (_address: string, request?: RequestInit) =>
  Promise.reject(request?.signal?.aborted ? request.signal.reason : new TypeError("Failed to fetch"));
const signIn = async () => signInClient().signInWithPassword({ email: "a@vornacle.test", password: "b" });

// callFunction throws where the other requests hand back an error, so its case catches the error
// and wraps it into the same shape. The 502 is turned into the sentence for sign-in alone.
it.each([
  ["a read", noNetwork, async () => getBackendClient().from("signals").select()],
  ["a write", noNetwork, async () => getBackendClient().from("signals").delete().eq("id", "1").select().maybeSingle()],
  ["an upload", noNetwork, async () => fileClient().from("avatars").upload("a.png", "")],
  ["a function", noNetwork, () => callFunction<{ error: Error }>("analyse").catch((error: Error) => ({ error }))],
  ["a sign-in", noNetwork, signIn],
  ["a sign-in at a failing server", async () => new Response("Bad gateway", { status: 502 }), signIn],
])("%s that gets no answer says so in words for people", async (_case, fetch, request) => {
  vi.stubGlobal("fetch", fetch);
  expect((await request()).error?.message).toBe(noAnswer);
});

it("keeps the client package's own words for a function that fails without a reason to itself", async () => {
  vi.stubGlobal("fetch", async () => new Response("Bad gateway", { status: 502 }));
  await expect(callFunction("analyse")).rejects.toThrow(/^$/);
  // The body is no JSON, so reasonOf finds no reason in it and falls back to the third argument.
  await expect(callFunction("analyse", {}, "Failed to analyse")).rejects.toThrow("Failed to analyse");
});

it("gives up what stays silent for a minute", async () => {
  vi.useFakeTimers();
  vi.stubGlobal("fetch", () => new Promise(() => {}));
  const answers = Promise.all([
    getBackendClient().from("signals").select(),
    callFunction<{ error: Error }>("analyse").catch((error: Error) => ({ error })),
  ]);
  // As long as the patience in answer-of.ts. The fake clock has to be in place before the requests
  // start, or inTime would set a real timer.
  await vi.advanceTimersByTimeAsync(60_000);
  expect((await answers).map(({ error }) => error?.message)).toEqual([noAnswer, noAnswer]);
  vi.useRealTimers();
});

it("leaves a request alone that its page has given up", async () => {
  vi.stubGlobal("fetch", noNetwork);
  const { error } = await getBackendClient().from("signals").select().abortSignal(AbortSignal.abort());
  // answerOf throws an aborted request's error on instead of answering 503, and the REST package
  // puts the error's name in front.
  expect(error?.message).toContain("AbortError");
});
