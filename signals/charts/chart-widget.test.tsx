// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, expect, it } from "vitest";
import { ChartWidget } from "./chart-widget";

// Unmounts what each test rendered, so that embedded(), which searches the whole document, can't
// find a script left by the test before.
afterEach(cleanup);

const chart = <ChartWidget script="https://charts.test/embed.js" vendorOrigin="https://charts.test" />;
/**
 * Looks the script up anew on each call, because every attempt puts another element in its place.
 * The selector accepts it only as a direct child of the container.
 */
const embedded = () => document.querySelector<HTMLScriptElement>(".tradingview-widget-container > script");

it("hands the widget its settings and waits for it", () => {
  const { unmount } = render(chart);
  // Kept before the unmount: afterwards the container is out of the document and could not be
  // found again to see that it was emptied.
  const container = embedded()?.parentElement;
  expect(embedded()?.previousElementSibling?.className).toContain("tradingview-widget-container__widget");
  expect(embedded()?.src).toBe("https://charts.test/embed.js");
  expect(JSON.parse(embedded()?.text ?? "")).toMatchObject({
    symbol: "FX:EURUSD",
    support_host: "https://charts.test",
  });
  expect(screen.getByRole("status").textContent).toBe("Loading chart...");
  // The event is sent by hand, and `act` applies the state change before the next check. `void`
  // drops the boolean that dispatchEvent returns, since `act` expects nothing or a promise.
  act(() => void embedded()?.dispatchEvent(new Event("load")));
  expect(screen.queryByRole("status")).toBeNull();
  unmount();
  expect(container?.childElementCount).toBe(0);
});

it("says when the widget can't be reached, and tries again", () => {
  render(chart);
  const first = embedded();
  act(() => void first?.dispatchEvent(new Event("error")));
  expect(screen.getByRole("alert").textContent).toContain("Failed to load the chart");
  fireEvent.click(screen.getByRole("button", { name: "Try again" }));
  expect(screen.queryByRole("alert")).toBeNull();
  // A new element is the point of the retry, as a browser does not run the same script element
  // twice.
  expect(embedded()).not.toBe(first);
});

it("says so on a site without a chart service", () => {
  render(<ChartWidget script="" vendorOrigin="" />);
  expect(embedded()).toBeNull();
  expect(screen.getByText("Charts are not available")).toBeTruthy();
});
