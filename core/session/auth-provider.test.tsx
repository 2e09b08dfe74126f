// @vitest-environment jsdom
import { act, render, screen } from "@testing-library/react";
import { afterEach, expect, it, vi } from "vitest";
import { sessionKey } from "~/core/backend/session-store";
import type { AuthContextValue } from "./use-auth";

/**
 * `expires_at` is in seconds, unlike `Date.now()`, so callers divide by 1000.
 */
const sessionThatEnds = (expires_at: number, token: string) => ({
  access_token: token,
  refresh_token: `after ${token}`,
  token_type: "bearer",
  expires_in: 3600,
  expires_at,
  user: { id: "one" },
});
/**
 * Gives undefined when nothing is stored, since the text "null" is parsed to null.
 */
const storedToken = () => JSON.parse(localStorage.getItem(sessionKey) ?? "null")?.access_token;

/**
 * Gets the hook as a prop, because the modules are loaded anew for each page. A hook imported at
 * the top would read the context of another module copy and miss the provider.
 */
function Standing({ useAuth }: { useAuth: () => AuthContextValue }) {
  const { user, loading } = useAuth();
  return <p>{loading ? "loading" : user ? "signed in" : "signed out"}</p>;
}

/** A page that opens with a session that ran out long ago; `answer` stands for the backend. */
async function openPage(answer: () => Promise<Response>) {
  // Loads the modules anew, since the client remembers a refusal for as long as its page lives.
  vi.resetModules();
  // Imported after one reset, so all three share the same context and client.
  const [{ AuthProvider }, { useAuth }, { accessToken }] = await Promise.all([
    import("./auth-provider"),
    import("./use-auth"),
    import("~/core/backend/access-token"),
  ]);
  // Set before the page is drawn, so that the timers it starts obey the test.
  vi.useFakeTimers();
  vi.stubGlobal("fetch", answer);
  localStorage.setItem(sessionKey, JSON.stringify(sessionThatEnds(1, "old")));
  render(
    <AuthProvider>
      <Standing useAuth={useAuth} />
    </AuthProvider>,
  );
  return { accessToken };
}

afterEach(() => {
  vi.useRealTimers();
  document.body.replaceChildren();
});

it("goes on with an expired session at once, and renews it when the backend answers", async () => {
  // Passed on as `() => answer()` below, so that a later assignment changes what the backend says.
  let answer = () => Promise.reject<Response>(new TypeError("Failed to fetch"));
  const { accessToken } = await openPage(() => answer());
  expect(screen.getByText("signed in")).toBeTruthy();
  // Requests don't wait for a renewal while the backend is away, and are sent with the old token.
  await act(() => vi.advanceTimersByTimeAsync(0));
  expect(await accessToken()).toBe("old");
  // An hour of failed renewals must not count as a refusal.
  await act(() => vi.advanceTimersByTimeAsync(3_600_000));
  expect(screen.getByText("signed in")).toBeTruthy();

  // Computed when the request comes, so the new session ends an hour after the advanced clock.
  answer = async () => Response.json(sessionThatEnds(Date.now() / 1000 + 3600, "new"));
  await act(() => vi.advanceTimersByTimeAsync(5000));
  expect(storedToken()).toBe("new");
  expect(await accessToken()).toBe("new");
});

it("signs out once the backend has refused to renew a session", async () => {
  // An answer with an error code, unlike the `TypeError` of a lost connection, settles the matter:
  // the session is dropped.
  await openPage(async () => Response.json({ code: "refresh_token_not_found", message: "No" }, { status: 400 }));
  await act(() => vi.advanceTimersByTimeAsync(1000));
  expect(screen.getByText("signed out")).toBeTruthy();
  expect(storedToken()).toBeUndefined();
});

it("leaves a renewal to the tab that was faster", async () => {
  const fetch = vi.fn(() => Promise.reject<Response>(new TypeError("Failed to fetch")));
  const { accessToken } = await openPage(fetch);
  await act(() => vi.advanceTimersByTimeAsync(0));
  // Tries made up to here are allowed; only further ones would be wrong.
  const before = fetch.mock.calls.length;
  // Writing from the same window fires no `storage` event, so the client has to find the new
  // session by reading the storage itself.
  localStorage.setItem(sessionKey, JSON.stringify(sessionThatEnds(Date.now() / 1000 + 3600, "theirs")));
  await act(() => vi.advanceTimersByTimeAsync(60_000));
  expect(fetch).toHaveBeenCalledTimes(before);
  expect(await accessToken()).toBe("theirs");
});
