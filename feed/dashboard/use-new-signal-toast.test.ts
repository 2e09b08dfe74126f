// @vitest-environment jsdom
import { cleanup, renderHook } from "@testing-library/react";
import { afterEach, expect, it, vi } from "vitest";
import { useNewSignalToast } from "./use-new-signal-toast";

let publish: (signal: { asset: string; direction: string }) => void;
const say = vi.hoisted(() => vi.fn());
const playSignalAlert = vi.hoisted(() => vi.fn());
vi.mock("~/core/backend/use-live-rows", () => ({
  useLiveRows: (_: string, __: unknown, { onChange }: { onChange: (change: object) => void }) => {
    publish = (signal) => onChange({ new: signal });
  },
}));
vi.mock("~/core/say", () => ({ say }));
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

it.each([
  [{}, 2],
  [{ newSignalSound: false }, 0],
  [{ soundEnabled: false }, 0],
])("speaks once in ten seconds, and sounds as set by %j", (preferences, tones) => {
  vi.useFakeTimers();
  localStorage.setItem("vornacle_sound_preferences", JSON.stringify(preferences));
  renderHook(useNewSignalToast);
  for (const asset of ["GOLD", "SILVER", "COPPER"]) {
    publish({ asset, direction: "buy" });
    vi.advanceTimersByTime(5500);
  }
  expect(say.mock.calls.map(([, text, more]) => `${text} ${more.description}`)).toEqual([
    "New signal received! GOLD - BUY",
    "New signal received! COPPER - BUY",
  ]);
  expect(playSignalAlert.mock.calls).toEqual(Array.from({ length: tones }, () => [false]));
});
