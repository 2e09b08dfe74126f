// @vitest-environment jsdom
import { renderHook } from "@testing-library/react";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { useNotificationSound } from "./use-notification-sound";

/** What was scheduled, in order: "440 Hz at 7.1". */
let plan: string[];

/**
 * Stands in for the browser's audio context and writes each scheduling call into the plan instead
 * of making a sound.
 */
function fakeContext() {
  // The clock doesn't start at zero, so a tone scheduled without adding the current time would
  // show up as seven seconds early.
  const now = 7;
  // Rounding hides the remainder of sums such as 7 + 0.1 - 7.
  const at = (time: number) => `at ${(time - now).toFixed(2)}`;
  const parameter = (unit: string) => ({
    setValueAtTime: (value: number, time: number) => plan.push(`${value}${unit} ${at(time)}`),
    exponentialRampToValueAtTime: (_: number, time: number) => plan.push(`silent ${at(time)}`),
  });
  // The state stays suspended even after a call of resume, so each tone has to ask again.
  return {
    state: "suspended",
    currentTime: now,
    destination: {},
    resume: vi.fn(async () => {}),
    createGain: () => ({ gain: parameter(""), connect: () => {} }),
    createOscillator: () => ({
      frequency: parameter(" Hz"),
      connect: () => {},
      start: (time: number) => plan.push(`start ${at(time)}`),
      stop: (time: number) => plan.push(`stop ${at(time)}`),
    }),
  };
}

let AudioContext: ReturnType<typeof vi.fn>;
const sound = () => renderHook(useNotificationSound).result.current;

beforeEach(() => {
  plan = [];
  // A constructor that returns an object hands out that object, so `new AudioContext()` gives the
  // fake and the mock counts the calls.
  AudioContext = vi.fn(fakeContext);
  vi.stubGlobal("AudioContext", AudioContext);
});
afterEach(() => vi.unstubAllGlobals());

/**
 * The parts stand in the order of the calls, not of their times: the fade is planned before the
 * start.
 */
const chime = "523.25 Hz at 0.00, 659.25 Hz at 0.10, 0.3 at 0.00, silent at 0.30, start at 0.00, stop at 0.30";
const beeps = "880 Hz at 0.00, 0.4 at 0.00, 0 at 0.10, 0.4 at 0.15, silent at 0.30, start at 0.00, stop at 0.30";
const note = "587.33 Hz at 0.00, 0.2 at 0.00, silent at 0.20, start at 0.00, stop at 0.20";

it.each([
  ["a usual signal", () => sound().playSignalAlert(), chime],
  ["an urgent signal", () => sound().playSignalAlert(true), beeps],
  ["no kind", () => sound().playSound(), note],
  ["a notification", () => sound().playSound("notification"), note],
  ["an unknown kind", () => sound().playSound("gong"), note],
])("plays for %s its tone", (_, play, tone) => {
  play();
  expect(plan.join(", ")).toBe(tone);
});

// Both tones come from one rendered hook, whose player keeps its context.
it("wakes one context for all its tones", () => {
  const { playSound } = sound();
  playSound();
  playSound();
  expect(AudioContext).toHaveBeenCalledTimes(1);
  expect(AudioContext.mock.results[0]?.value.resume).toHaveBeenCalledTimes(2);
});

it("reports a device without sound to the console alone", () => {
  const complain = vi.spyOn(console, "error").mockImplementation(() => {});
  // Calling `new` on undefined throws a TypeError within the player's try block, so playSound
  // itself returns normally.
  vi.stubGlobal("AudioContext", undefined);
  sound().playSound();
  expect(complain).toHaveBeenCalledWith("Error playing sound:", expect.any(TypeError));
  complain.mockRestore();
});
