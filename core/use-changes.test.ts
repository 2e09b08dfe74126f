// @vitest-environment jsdom
import { act, renderHook } from "@testing-library/react";
import { expect, it } from "vitest";
import { useChanges } from "./use-changes";

it("keeps what was typed over a new read, and over the end of a save that was sent without it", () => {
  const { result, rerender } = renderHook(useChanges<{ url: string; secret: string }>, {
    initialProps: { url: "", secret: "" },
  });
  const now = () => result.current;

  act(() => now().change({ secret: "generated" }));
  // The new read brings an empty secret, but the typed one is laid over it. The untouched `url`
  // takes the stored value.
  rerender({ url: "https://stored.test", secret: "" });
  expect(now().values).toEqual({ url: "https://stored.test", secret: "generated" });

  act(() => now().change({ url: "https://sent.test" }));
  // Each change makes a new object, so `sent` keeps the earlier address. `settle` then removes the
  // equal secret and leaves the differing `url`.
  const sent = now().changes;
  act(() => now().change({ url: "https://later.test" }));
  act(() => now().settle(sent));
  expect(now().changes).toEqual({ url: "https://later.test" });

  act(() => now().drop());
  expect(now().hasChanges).toBe(false);
});
