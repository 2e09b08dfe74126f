/*
 * Checks which reads get an answer that was fetched before the scripts ran, and which are left to
 * the backend. `beginPage` puts such answers on a stubbed window and gives back a function that
 * takes them as text. A take uses its answer up, so the order of the steps within a test matters.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";

const signals = "http://backend.test/rest/v1/signals";
const bookmarks = "http://backend.test/rest/v1/bookmarks";

/** A page whose head has sent these reads with a user's token, at the moment when its scripts start. */
async function beginPage(token: string) {
  // The module keeps the end of its time in a variable. Without a fresh copy, the first read of
  // one test would set the limit for the next.
  vi.resetModules();
  const answer = (text: string) => Promise.resolve(new Response(text));
  const answers = new Map([
    [signals, answer("their signals")],
    [bookmarks, answer("their bookmarks")],
    [`${bookmarks}count=exact`, answer("their bookmarks, counted")],
  ]);
  vi.stubGlobal("window", { earlyReads: { token, answers } });
  const { takeEarlyAnswer } = await import("./early-reads");
  return async (address: string, reader = token, request: RequestInit = {}) =>
    (await takeEarlyAnswer(address, request, reader))?.text();
}

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it("answers a read once, with what was read for the same user", async () => {
  const take = await beginPage("mine");
  expect(await take(signals)).toBe("their signals");
  expect(await take(signals)).toBeUndefined();
  expect(await take(bookmarks, "somebody else's")).toBeUndefined();
  // The attempt with the other token has removed the answer before the tokens were compared, so
  // its owner finds none either.
  expect(await take(bookmarks)).toBeUndefined();
});

it("leaves writes and reads of another form to the backend", async () => {
  const take = await beginPage("mine");
  expect(await take(signals, "mine", { method: "DELETE" })).toBeUndefined();
  // The key now ends in count=exact, and only the bookmarks have an answer under such a key.
  expect(await take(signals, "mine", { headers: { prefer: "count=exact" } })).toBeUndefined();
  expect(await take(bookmarks, "mine", { headers: { prefer: "count=exact" } })).toBe("their bookmarks, counted");
  expect(await take(signals, "mine", { headers: { range: "0-9" } })).toBeUndefined();
});

it("has nothing left for those who read later", async () => {
  const take = await beginPage("mine");
  await take(signals);
  vi.advanceTimersByTime(1000);
  // The first read set the end to its own time plus 1000, and a read at exactly that moment is
  // already too late.
  expect(await take(bookmarks)).toBeUndefined();
});
