// @vitest-environment jsdom
import { act, cleanup, renderHook } from "@testing-library/react";
import { afterEach, expect, it, vi } from "vitest";
import { useSoundPreferences } from "./use-sound-preferences";

/**
 * The tests write under this key themselves, to play an earlier visit or another tab.
 */
const key = "vornacle_sound_preferences";
const allOn = { soundEnabled: true, newSignalSound: true, priceAlertSound: true, vibrationEnabled: true };
/**
 * Returns the holder and not its current value, so a test sees what later renders bring.
 */
const open = () => renderHook(useSoundPreferences).result;

afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
  localStorage.clear();
});

it.each([
  [null, allOn],
  ["{broken", allOn],
  ["null", allOn],
  ['{"soundEnabled":false}', { ...allOn, soundEnabled: false }],
])("reads %s, and stores all four switches", (stored, preferences) => {
  if (stored !== null) localStorage.setItem(key, stored);
  expect(open().current.preferences).toEqual(preferences);
  // The hook's effect writes the full record on the first render, even if only one switch was
  // stored.
  expect(JSON.parse(localStorage.getItem(key) ?? "")).toEqual(preferences);
});

it("is one record for every place on the page and every tab", () => {
  const [dashboard, settings] = [open(), open()];
  act(() => settings.current.toggleSound());
  expect(dashboard.current.isSoundEnabled).toBe(false);

  localStorage.setItem(key, JSON.stringify({ ...allOn, newSignalSound: false }));
  // A page gets no storage event for its own writes, so the test sends the one another tab would
  // cause.
  act(() => window.dispatchEvent(new StorageEvent("storage", { key })));
  // The change starts from the text now in storage. If it started from the record in memory, the
  // other tab's switch would be lost.
  act(() => dashboard.current.updatePreferences({ priceAlertSound: false }));
  expect(settings.current.preferences).toEqual({ ...allOn, newSignalSound: false, priceAlertSound: false });
});

it("holds for the page when nothing can be stored", () => {
  vi.spyOn(Storage.prototype, "setItem").mockImplementation(() => {
    throw new Error("full");
  });
  const page = open();
  act(() => page.current.toggleSound());
  expect(page.current.isSoundEnabled).toBe(false);
});

it("vibrates while that is switched on, and where there is something to vibrate", () => {
  // Taken once on purpose: vibrate reads the switch when it is called, so even this early copy
  // obeys the later change.
  const { current } = open();
  expect(() => current.vibrate()).not.toThrow();
  const vibrate = vi.fn();
  Object.assign(navigator, { vibrate });
  current.vibrate();
  act(() => current.updatePreferences({ vibrationEnabled: false }));
  current.vibrate(50);
  expect(vibrate.mock.calls).toEqual([[200]]);
});
