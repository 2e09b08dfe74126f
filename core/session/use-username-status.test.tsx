// @vitest-environment jsdom
import { act, renderHook } from "@testing-library/react";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { useUsernameStatus } from "./use-username-status";

/**
 * Settles the request for each proposed handle, so a test can answer after the text has moved on.
 */
const answers = new Map<string, (status: string) => void>();
vi.mock("~/core/backend/client", () => ({
  getBackendClient: () => ({
    rpc: (_name: string, { proposed }: { proposed: string }) =>
      new Promise((resolve) => answers.set(proposed, (data) => resolve({ data, error: null }))),
  }),
}));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it("asks once the typing pauses, and forgets every answer with the next key press", async () => {
  const { result, rerender } = renderHook(useUsernameStatus, { initialProps: "lena" });
  const type = (text: string) => rerender(text);
  const pause = () => act(() => vi.advanceTimersByTimeAsync(400));
  const answer = (text: string, status: string) => act(async () => answers.get(text)?.(status));

  type("lena_");
  await pause();
  // "lena" was never asked about: the next text came before its 400 ms were over and cleared the
  // timer.
  expect([...answers.keys()]).toEqual(["lena_"]);
  await answer("lena_", "available");
  expect(result.current.status).toBe("available");

  type("lena_b");
  expect(result.current.status).toBe("checking");
  type("lena_");
  // The same text was available a moment ago, but leaving it has dropped that answer.
  expect(result.current.status).toBe("checking");

  type("lena_c");
  await pause();
  type("lena_cd");
  // This request was already under way when the text changed. Its answer arrives after the
  // effect's cleanup and is ignored.
  await answer("lena_c", "available");
  expect(result.current.status).toBe("checking");
});
