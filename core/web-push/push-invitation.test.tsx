// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { PushInvitation } from "./push-invitation";

/**
 * The mock factory below runs before ordinary constants are set, hence the hoisting.
 */
const subscribe = vi.hoisted(() => vi.fn(async () => true));
vi.mock("./push-subscription", () => ({ subscribeToPushes: subscribe }));

/**
 * Both kinds of toast share one mock, so comparing its calls also shows that no second message
 * appeared.
 */
const said = vi.hoisted(() => vi.fn());
vi.mock("sonner", () => ({ toast: { success: said, error: said } }));

beforeEach(() => {
  // The failing cases log their error, which would otherwise fill the test output.
  vi.spyOn(console, "error").mockImplementation(() => {});
  // jsdom has no service worker, and the card awaits `ready` before it subscribes. `configurable`
  // lets the property be defined again before each test.
  Object.defineProperty(navigator, "serviceWorker", { configurable: true, value: { ready: Promise.resolve({}) } });
});
afterEach(() => {
  cleanup();
  vi.unstubAllGlobals();
  vi.clearAllMocks();
});

it.each([
  ["granted", "knows the user", async () => true, /^Push notifications enabled!/, true],
  ["granted", "knows nobody", async () => false, /^Failed to enable notifications/, false],
  ["granted", "refuses", () => Promise.reject(new Error("refused")), /^Failed to enable notifications/, false],
  ["denied", "is never asked", async () => true, /^Notification permission denied/, false],
])("says how it went when pushes are %s and the backend %s", async (permission, _backend, answer, text, closes) => {
  vi.stubGlobal("Notification", { requestPermission: async () => permission });
  subscribe.mockImplementationOnce(answer);
  const onClose = vi.fn();
  render(<PushInvitation onClose={onClose} />);
  const enable = screen.getByRole<HTMLButtonElement>("button", { name: "Enable Notifications" });
  fireEvent.click(enable);
  // The button is disabled before the permission is awaited, so this holds right after the click.
  expect(enable.disabled).toBe(true);
  // The button is enabled again only after the toast, so by then the outcome has been told.
  await vi.waitFor(() => expect(enable.disabled).toBe(false));
  expect(said.mock.calls).toEqual([[expect.stringMatching(text)]]);
  expect(onClose).toHaveBeenCalledTimes(closes ? 1 : 0);
});
