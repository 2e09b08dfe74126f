// @vitest-environment jsdom
import type { Session } from "@supabase/supabase-js";
import { act, cleanup, renderHook, waitFor } from "@testing-library/react";
import { afterEach, expect, it, vi } from "vitest";
import { forgetSession, sessionStore } from "~/core/backend/session-store";
import { useVisitor } from "./use-visitor";

type Listener = (event: string, session: Partial<Session> | null) => void;

const backend = vi.hoisted(() => ({ loads: 0, listeners: new Set<Listener>() }));
vi.mock("~/core/backend/client", () => {
  backend.loads += 1;
  const onAuthStateChange = (listener: Listener) => {
    backend.listeners.add(listener);
    return { data: { subscription: { unsubscribe: () => backend.listeners.delete(listener) } } };
  };
  return { getBackendClient: () => ({ auth: { onAuthStateChange } }) };
});

const key = "sb-test-auth-token";
const sessionOf = (email: string) => ({ user: { email } }) as Session;

const tell = (session: Session | null) =>
  act(() => {
    for (const listener of backend.listeners) listener("", session);
  });

const signIn = (email: string) => {
  localStorage.setItem(key, JSON.stringify(sessionOf(email)));
  tell(sessionOf(email));
};

afterEach(() => {
  cleanup();
  localStorage.clear();
});

it("loads no client for a visitor, and follows a sign-in, a change of user and a sign-out on the same page", async () => {
  const { result, unmount } = renderHook(useVisitor);
  expect(result.current).toBeNull();
  expect(backend.loads).toBe(0);

  act(() => sessionStore.setItem(key, "{}"));
  await waitFor(() => expect(backend.listeners.size).toBe(1));
  signIn("ana@x.test");
  expect(result.current?.email).toBe("ana@x.test");
  signIn("ben@x.test");
  expect(result.current?.email).toBe("ben@x.test");

  // Somebody signed in for as long as another tab lives.
  tell(sessionOf("cleo@x.test"));
  expect(result.current?.email).toBe("ben@x.test");

  // A sign-out that the backend never answered: the client says nothing, only the keys are gone.
  act(() => forgetSession());
  expect(result.current).toBeNull();

  unmount();
  await waitFor(() => expect(backend.listeners.size).toBe(0));
});

it("is undecided while a stored session is being read", async () => {
  localStorage.setItem(key, "null");
  const { result } = renderHook(useVisitor);
  expect(result.current).toBeUndefined();
  await waitFor(() => expect(backend.listeners.size).toBe(1));
  tell(null);
  expect(result.current).toBeNull();
});
