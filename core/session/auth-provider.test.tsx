// @vitest-environment jsdom
import { act, render, screen } from "@testing-library/react";
import { afterEach, expect, it, vi } from "vitest";
import type { AuthContextValue } from "./use-auth";

const key = "sb-localhost-auth-token";
const expired = JSON.stringify({
  access_token: "header.body.signature",
  refresh_token: "old",
  token_type: "bearer",
  expires_in: 3600,
  expires_at: 1,
  user: { id: "one" },
});

function Standing({ useAuth }: { useAuth: () => AuthContextValue }) {
  const { user, loading } = useAuth();
  return <p>{loading ? "loading" : user ? "signed in" : "signed out"}</p>;
}

afterEach(() => vi.useRealTimers());

it.each([
  ["stays stored while the network is away", () => Promise.reject(new TypeError("Failed to fetch")), expired],
  [
    "is removed once the backend has refused it",
    async () => Response.json({ code: "refresh_token_not_found", message: "Not found" }, { status: 400 }),
    null,
  ],
])("an old session %s", async (_case, answer, kept) => {
  // The client remembers a refusal as long as its page lives.
  vi.resetModules();
  const [{ AuthProvider }, { useAuth }] = await Promise.all([import("./auth-provider"), import("./use-auth")]);
  vi.useFakeTimers();
  vi.stubGlobal("WebSocket", class {});
  vi.stubGlobal("fetch", answer);
  localStorage.setItem(key, expired);
  const { unmount } = render(
    <AuthProvider>
      <Standing useAuth={useAuth} />
    </AuthProvider>,
  );
  expect(screen.getByText("loading")).toBeTruthy();
  // The client goes on trying for half a minute.
  await act(() => vi.advanceTimersByTimeAsync(60_000));
  expect(screen.getByText("signed out")).toBeTruthy();
  expect(localStorage.getItem(key)).toBe(kept);
  unmount();
});
