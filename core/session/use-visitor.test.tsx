// @vitest-environment jsdom
import { act, cleanup, renderHook, waitFor } from "@testing-library/react";
import { afterEach, expect, it, vi } from "vitest";
import { forgetSession, sessionKey, sessionStore } from "~/core/backend/session-store";
import { useVisitor } from "./use-visitor";

const signInClient = vi.hoisted(() => vi.fn());
vi.mock("~/core/backend/sign-in-client", () => ({ signInClient }));

const sessionOf = (email: string) => JSON.stringify({ user: { email } });

// Unmounting comes first: it removes the last listener, which stops following the session and
// resets the shared `visitor` for the next test.
afterEach(() => {
  cleanup();
  localStorage.clear();
});

it("makes no client for a visitor, and follows a sign-in, a change of user and a sign-out", async () => {
  const { result } = renderHook(useVisitor);
  expect(result.current).toBeNull();

  // Goes through `sessionStore`, since a browser sends no storage event to the page that made the
  // change.
  act(() => sessionStore.setItem(sessionKey, sessionOf("ana@x.test")));
  expect(result.current?.email).toBe("ana@x.test");

  // Somebody signs in in another tab: it stores the session, and then the browser sends this event.
  localStorage.setItem(sessionKey, sessionOf("ben@x.test"));
  act(() => void window.dispatchEvent(new StorageEvent("storage", { key: sessionKey })));
  expect(result.current?.email).toBe("ben@x.test");

  // The client is made some time after the sign-in, so the test waits for it. Clearing the calls
  // then lets the last check cover the sign-out alone.
  await waitFor(() => expect(signInClient).toHaveBeenCalled());
  signInClient.mockClear();
  act(() => forgetSession());
  expect(result.current).toBeNull();
  expect(signInClient).not.toHaveBeenCalled();
});
