// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { createMemoryRouter, RouterProvider } from "react-router";
import { IntlProvider } from "use-intl/react";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { EmailCapturePopup, type EmailCaptureTrigger } from "./email-capture-popup";

/**
 * Has to equal the key in capture-dismissal.ts, which doesn't export it.
 */
const key = "vn_blog_capture_dismissed";
const day = 86_400_000;

// The clock starts at day 100, so a dismissal stored as 93 * day is exactly seven days old.
beforeEach(() => void vi.useFakeTimers({ now: 100 * day }));
afterEach(() => {
  cleanup();
  localStorage.clear();
  vi.useRealTimers();
});

function draw(triggerType: EmailCaptureTrigger) {
  const element = <EmailCapturePopup source="a" triggerType={triggerType} />;
  render(
    <IntlProvider locale="en">
      <RouterProvider router={createMemoryRouter([{ path: "/", element }])} />
    </IntlProvider>,
  );
}

/**
 * Fires the timers that are due, then waits for the dialog's dynamic import, all within act so
 * that React has rendered before the next check.
 */
const wait = (time: number) =>
  act(async () => {
    vi.advanceTimersByTime(time);
    await vi.dynamicImportSettled();
  });
const leave = (clientY: number) => fireEvent(document, new MouseEvent("mouseleave", { clientY }));
const dialog = () => screen.queryByRole("dialog", { name: "Subscribe to Vornacle updates" });

// The limit is exclusive: an age of exactly one week no longer counts as recent. "yesterday"
// becomes NaN, and since NaN < week is false, the popup opens.
it.each([
  ["nothing", null, true],
  ["six days and 23 hours ago", String(93 * day + 3_600_000), false],
  ["seven days ago", String(93 * day), true],
  ["no number", "yesterday", true],
])("opens after its time when it was closed: %s", async (_when, stored, opens) => {
  if (stored) localStorage.setItem(key, stored);
  draw("timed");
  await wait(29_999);
  expect(dialog()).toBeNull();
  await wait(1);
  await wait(0); // its script is fetched once it opens
  expect(dialog() !== null).toBe(opens);
});

// The entry is written after mounting, so only the second check, made when the timer fires, can
// keep the popup closed.
it("stays closed when another tab has closed it meanwhile", async () => {
  draw("timed");
  localStorage.setItem(key, String(Date.now()));
  await wait(30_000);
  expect(dialog()).toBeNull();
});

it("opens once when the pointer leaves at the top, not in the first five seconds, and remembers that it was closed", async () => {
  draw("exit-intent");
  // Too early: the listener is added only after 5000 ms.
  leave(0);
  await wait(5000);
  expect(dialog()).toBeNull();
  leave(300);
  await wait(0);
  expect(dialog()).toBeNull();
  leave(-1);
  await wait(0);
  expect(dialog()).not.toBeNull();
  fireEvent.click(screen.getByRole("button", { name: "Close" }));
  expect(localStorage.getItem(key)).toBe(String(Date.now()));
  // Without the stored dismissal, only the removed listener can explain why the popup stays
  // closed.
  localStorage.clear();
  leave(-1);
  await wait(0);
  expect(dialog()).toBeNull();
});
