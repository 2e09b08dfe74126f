// @vitest-environment jsdom
import { cleanup, renderHook } from "@testing-library/react";
import { afterEach, expect, it, vi } from "vitest";
import { useNewSignalToast } from "./use-new-signal-toast";

/**
 * Set by the mocked useLiveRows on each render, so a test can call it only after renderHook.
 */
let publish: (signal: { id?: string; asset: string; direction: string; provider_id?: string }) => void;
/**
 * vi.mock calls are moved above the imports, so the spies their factories use must be hoisted as
 * well.
 */
const say = vi.hoisted(() => vi.fn());
const playSignalAlert = vi.hoisted(() => vi.fn());
vi.mock("~/core/backend/use-live-rows", () => ({
  useLiveRows: (_: string, __: unknown, { onChange }: { onChange: (change: object) => void }) => {
    publish = (signal) => onChange({ new: signal });
  },
}));
vi.mock("~/core/say", () => ({ say }));
const push = vi.hoisted(() => vi.fn());
vi.mock("~/core/locale/navigation", () => ({ useLocaleRouter: () => ({ push }) }));
// Answers asynchronously, which keeps the wait between the hook's two checks for silence.
vi.mock("~/provider/use-own-provider", () => ({ useIsOwnProvider: () => async (id: string) => id === "own" }));
vi.mock("~/core/translation", () => ({
  useSafeTranslations:
    () =>
    (_: string, { defaultValue }: { defaultValue: string }) =>
      defaultValue,
}));
vi.mock("~/feed/sound/use-notification-sound", () => ({ useNotificationSound: () => ({ playSignalAlert }) }));

afterEach(() => {
  cleanup();
  vi.clearAllMocks();
  vi.useRealTimers();
});

// Each row holds the stored preferences and the number of sounds expected. Switching off either
// setting silences both tones, while the toasts stay the same.
it.each([
  [{}, 2],
  [{ newSignalSound: false }, 0],
  [{ soundEnabled: false }, 0],
])("speaks once in ten seconds, and sounds as set by %j", async (preferences, tones) => {
  vi.useFakeTimers();
  localStorage.setItem("vornacle_sound_preferences", JSON.stringify(preferences));
  renderHook(useNewSignalToast);
  // The signals come at 0, 5.5 and 11 seconds. SILVER falls within ten seconds of GOLD and is
  // dropped; COPPER comes after them, and is told of because SILVER didn't prolong the silence.
  for (const asset of ["GOLD", "SILVER", "COPPER"]) {
    publish({ asset, direction: "buy" });
    await vi.advanceTimersByTimeAsync(5500);
  }
  expect(say.mock.calls.map(([, text, more]) => `${text} ${more.description}`)).toEqual([
    "New signal received! GOLD - BUY",
    "New signal received! COPPER - BUY",
  ]);
  expect(playSignalAlert.mock.calls).toEqual(Array.from({ length: tones }, () => [false]));
});

it("leads to the signal, and says nothing of one's own", async () => {
  renderHook(useNewSignalToast);
  // The own signal comes first, so the test also shows that it doesn't start a silence that would
  // swallow the next one.
  publish({ id: "mine", asset: "GOLD", direction: "buy", provider_id: "own" });
  publish({ id: "theirs", asset: "COPPER", direction: "sell", provider_id: "other" });
  // The toast follows only after the provider lookup, so it isn't there yet when publish returns.
  await vi.waitFor(() => expect(say).toHaveBeenCalled());
  expect(say.mock.calls.map(([, , { description }]) => description)).toEqual(["COPPER - SELL"]);
  say.mock.calls[0]?.[2].action.onClick();
  expect(push).toHaveBeenCalledWith("/signals/theirs");
});
