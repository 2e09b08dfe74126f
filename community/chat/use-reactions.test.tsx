// @vitest-environment jsdom
import { cleanup, renderHook, waitFor } from "@testing-library/react";
import { afterEach, expect, it, vi } from "vitest";
import { QueryProvider } from "~/core/query/query-provider";
import type { Reaction } from "./reactions";
import { useReactions } from "./use-reactions";

/**
 * `vi.mock` factories are lifted above the imports, so what they share with the test has to be
 * hoisted too. `rows` is what the backend holds, and `tell` reports a change to the hook.
 */
const backend = vi.hoisted(() => ({ rows: [] as Reaction[], tell: (_change: object) => {} }));
vi.mock("~/core/session/use-auth", () => ({ useAuth: () => ({ user: { id: "me" } }) }));
vi.mock("~/core/backend/rows", () => ({
  allRowsInLots: async (ids: string[]) => backend.rows.filter(({ message_id }) => ids.includes(message_id)),
}));
vi.mock("~/core/backend/use-live-rows", () => ({
  // Each render puts the hook's latest `onChange` here, so a change is judged by the messages
  // shown at that time.
  useLiveRows: (_channel: string, _tables: object, { onChange }: { onChange: typeof backend.tell }) => {
    backend.tell = onChange;
  },
}));

afterEach(cleanup);

// The first list of messages is read with no reactions and stays cached. The reaction then arrives
// while the list is shorter. When the first list returns, its cached answer is younger than the
// hook's `staleTime`, so it is read again only if the change has marked it as outdated.
it("knows a reaction that came while its message was missing from the thread", async () => {
  const [first, newest] = [{ id: "1" }, { id: "2" }];
  const { result, rerender } = renderHook(({ messages }) => useReactions("direct", messages), {
    initialProps: { messages: [first, newest] },
    wrapper: QueryProvider,
  });
  await waitFor(() => expect(result.current.grouped).toEqual({}));
  rerender({ messages: [first] });
  const reaction = {
    id: "r",
    message_id: newest.id,
    user_id: "other",
    emoji: "🔥",
    created_at: "2027-01-01T10:00:00Z",
  };
  backend.rows = [reaction];
  // Has to come before the next `rerender`, while the reaction's message is still missing from the
  // list.
  backend.tell({ new: reaction, old: {} });
  rerender({ messages: [first, newest] });
  await waitFor(() => expect(result.current.grouped[newest.id]).toMatchObject([{ emoji: "🔥", count: 1 }]));
});
