/*
 * Checks where a click on a notification leads and how that target is then opened. The first
 * tables compare the address chosen for a button, its data and the phone. The last one runs
 * `openTarget` on fake windows that log what is done to them, so the order of steps is compared
 * too.
 */
import { expect, it, vi } from "vitest";
import { clickTarget, openTarget } from "./push-click";

const android = "Mozilla/5.0 (Linux; Android 15)";

it.each([
  ["", { url: "/live/1", signal_id: "7" }, "/live/1"],
  ["open_app", {}, "/dashboard"],
  ["view_signal", { url: "/live/1", signal_id: "7" }, "/signals/7"],
  ["view_signal", { url: "/live/1", signal_id: null }, "/live/1"],
  ["view_trade", { url: "/live/1" }, "/journal"],
  ["open_mt5", {}, "https://play.google.com/store/apps/details?id=net.metaquotes.metatrader5"],
  ["view_signal", null, "/dashboard"],
])("leads the button %j of %j to %s", (action, data, target) => {
  expect(clickTarget(action, data, android)).toBe(target);
});

it("knows the other shop of the other phones", () => {
  expect(clickTarget("open_mt5", {}, "Mozilla/5.0 (iPhone; CPU iPhone OS 19_0 like Mac OS X)")).toMatch(
    /^https:\/\/apps\.apple\.com\/.*id413251709$/,
  );
});

// In the third row the second window could be moved, yet a new one opens, because only the first
// window is tried.
it.each([
  ["moves and focuses the first of two windows", "/journal", [true, true], ["0 moves to /journal", "0 comes to front"]],
  ["opens a window when none is there", "/journal", [], ["new window at /journal"]],
  ["opens a window when the first can't be moved", "/journal", [false, true], ["new window at /journal"]],
  ["leaves the site's windows for another site", "https://x.example/", [true], ["new window at https://x.example/"]],
])("%s", async (_case, target, movable, expected) => {
  const origin = "https://site.example";
  const seen: string[] = [];
  // Cuts off the site's origin so that the table can give plain paths; an address of another site
  // stays whole.
  const log = (text: string) => void seen.push(text.replace(origin, ""));
  const windows = movable.map((canMove, at) => {
    const window = {
      navigate: vi.fn(async (url: string) => {
        // Browsers reject in this way for a window that the worker doesn't control, and
        // `openTarget` must take that as not moved.
        if (!canMove) throw new TypeError("This window is not controlled");
        log(`${at} moves to ${url}`);
        return window;
      }),
      focus: async () => log(`${at} comes to front`),
    };
    return window;
  });
  await openTarget(
    target,
    { matchAll: async () => windows, openWindow: async (url) => log(`new window at ${url}`) },
    origin,
  );
  expect(seen).toEqual(expected);
});
