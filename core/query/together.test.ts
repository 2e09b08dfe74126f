import { expect, it, vi } from "vitest";
import { together } from "./together";

const read = (data?: number, error: unknown = null) => ({ data, error, refetch: vi.fn() });

it("has nothing until everything is read, and repeats only what failed", () => {
  const [there, waiting, failed] = [read(1), read(), read(undefined, new Error("Gone"))];
  const all = together({ there, waiting, failed });
  expect(all).toMatchObject({ data: undefined, error: new Error("Gone") });
  all.refetch();
  expect([there, waiting, failed].map(({ refetch }) => refetch.mock.calls.length)).toEqual([0, 0, 1]);

  // A read that fails again keeps what it had.
  expect(together({ there, stale: read(0, new Error("Gone")) })).toMatchObject({
    data: { there: 1, stale: 0 },
    error: null,
  });
});
