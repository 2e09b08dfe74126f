// @vitest-environment jsdom
import { QueryClient, QueryClientProvider } from "@tanstack/react-query";
import { render } from "@testing-library/react";
import { afterEach, expect, it, vi } from "vitest";
import { AppResumeRefresher } from "./app-resume-refresher";

/**
 * vi.mock is moved above the imports, so the object its factory returns is made in vi.hoisted,
 * which moves up with it. Listeners share one `remove`, so its calls add up over both mounts
 * below.
 */
const app = vi.hoisted(() => {
  const remove = vi.fn(async () => {});
  return { remove, addListener: vi.fn(async (_event: string, _handler: (state: unknown) => void) => ({ remove })) };
});
vi.mock("@capacitor/app", () => ({ App: app }));

const start = () => {
  const client = new QueryClient();
  const refreshed = vi.spyOn(client, "invalidateQueries");
  const page = render(
    <QueryClientProvider client={client}>
      <AppResumeRefresher />
    </QueryClientProvider>,
  );
  return { refreshed, page };
};

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

// Mounting starts the clock: at 10 and 25 seconds nothing happens, at 31 the first refresh runs.
// The next is counted from there, so 29 seconds are too few and one more makes 30.
it("refreshes at most every half minute, counted from the start", () => {
  vi.useFakeTimers();
  const { refreshed } = start();
  const comeBackAfter = (seconds: number) => {
    vi.advanceTimersByTime(seconds * 1000);
    document.dispatchEvent(new Event("visibilitychange"));
    return refreshed.mock.calls.length;
  };
  expect([10, 15, 6, 29, 1].map(comeBackAfter)).toEqual([0, 0, 1, 1, 2]);
  expect(app.addListener).not.toHaveBeenCalled();
});

it("removes a phone's listener, also one that arrives after the component has gone", async () => {
  vi.stubGlobal("Capacitor", { isNativePlatform: () => true });
  const early = start();
  await vi.waitFor(() => expect(app.addListener).toHaveBeenCalledTimes(1));
  expect(app.remove).not.toHaveBeenCalled();
  early.page.unmount();
  expect(app.remove).toHaveBeenCalledTimes(1);

  // Unmounts at once, before the awaited import can lead to a listener. The count of two includes
  // the removal from the first mount.
  start().page.unmount();
  await vi.waitFor(() => expect(app.remove).toHaveBeenCalledTimes(2));
});
