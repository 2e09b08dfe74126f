// @vitest-environment jsdom
import { cleanup, renderHook, waitFor } from "@testing-library/react";
import { afterEach, expect, it, vi } from "vitest";
import { useLiveRows } from "./use-live-rows";

const channel = { on: vi.fn(), subscribe: vi.fn() };
const client = { setAuth: async () => {}, channel: vi.fn(() => channel), removeChannel: vi.fn() };
vi.mock("./live-client", () => ({ liveClient: () => client }));
vi.mock("~/core/query/use-settled-page", () => ({ useSettledPage: () => true }));
vi.mock("~/core/session/use-auth", () => ({ useAuth: () => ({ user: { id: "somebody" } }) }));

afterEach(cleanup);

/**
 * No `perMount` is passed, so both mounts ask for the plain name "news". With a new id per mount,
 * the two channels wouldn't share a name and there would be nothing to wait for.
 */
const follow = () =>
  renderHook(() => useLiveRows("news", [{ table: "signals" }], { onChange: () => {}, onSubscribed: () => {} }));

it("opens a name again only when the old channel is gone", async () => {
  let confirm = () => {};
  client.removeChannel.mockReturnValue(
    new Promise<void>((resolve) => {
      confirm = resolve;
    }),
  );
  const first = follow();
  await waitFor(() => expect(client.channel).toHaveBeenCalledTimes(1));
  first.unmount();

  follow();
  // A second channel would be opened asynchronously. Without these 20 ms the count could still be
  // 1 merely because nothing had run yet.
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(client.channel).toHaveBeenCalledTimes(1);
  confirm();
  await waitFor(() => expect(client.channel).toHaveBeenCalledTimes(2));
});
