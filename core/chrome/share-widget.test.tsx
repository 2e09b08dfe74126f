// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { MemoryRouter } from "react-router";
import { IntlProvider } from "use-intl/react";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import type { Visitor } from "~/core/session/use-visitor";
import { ShareWidget } from "./share-widget";

/**
 * Vitest moves `vi.mock` above the imports, so its factory can use only what `vi.hoisted` has made
 * by then. The visitor is read at each render, so a test sets it before `draw`.
 */
const session = vi.hoisted(() => ({ visitor: null as Visitor }));
vi.mock("~/core/session/use-visitor", () => ({ useVisitor: () => session.visitor }));

const open = vi.fn();
const writeText = vi.fn();

/**
 * The address and the title both contain `&`. Put unescaped into a share link, they would be cut
 * off there.
 */
const draw = (invitesAll = false) =>
  render(
    <MemoryRouter>
      <IntlProvider locale="en">
        <ShareWidget url="https://x.test/u/ana?a=1&b" title="Ana & Ben" invitesAll={invitesAll} />
      </IntlProvider>
    </MemoryRouter>,
  );
/**
 * `getByRole` throws unless exactly one button has this name, so each press also checks the label.
 */
const press = (name: string | RegExp) => fireEvent.click(screen.getByRole("button", { name }));

/**
 * Waits for the dialog's code, which the widget imports on the first need. Call it within `act`,
 * so that the dialog is rendered before the test goes on.
 */
const dialogComes = () => vi.dynamicImportSettled();

// The fake clock has to be in place before a widget starts its timer for "Copied!".
beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal("open", open.mockClear());
  // `mockReset` also drops the refusal that a test may have set, then copying succeeds again by
  // default.
  Object.assign(navigator, { clipboard: { writeText: writeText.mockReset().mockResolvedValue(undefined) } });
});
// Unmounts while the fake clock still runs. A widget left behind would give the next test two
// buttons of the same name.
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

it("lets a signed-in reader share at once", () => {
  session.visitor = { email: "ana@x.test" } as Visitor;
  draw();
  press("Share on X / Twitter");
  const [address, , features] = open.mock.calls[0] ?? [];
  // Reads the address back through `URL`, which decodes it, so the test holds whichever way the
  // characters were escaped.
  const page = new URL(address);
  expect([page.pathname, page.searchParams.get("text"), page.searchParams.get("url")]).toEqual([
    "/intent/tweet",
    "Ana & Ben",
    "https://x.test/u/ana?a=1&b",
  ]);
  expect(features).toBe("noopener,noreferrer");
  expect(screen.queryByRole("dialog")).toBeNull();
});

it("invites a signed-in reader, too, on a page that is the same for everybody", async () => {
  session.visitor = { email: "ana@x.test" } as Visitor;
  draw(true);
  press("Share on LinkedIn");
  await act(dialogComes);
  expect(screen.getByRole("dialog")).toBeDefined();
  expect(open).not.toHaveBeenCalled();
});

it("invites a visitor first; closing shares nothing, going on copies the link and says so for two seconds", async () => {
  session.visitor = null;
  draw();
  press("Copy link");
  await act(dialogComes);
  press("Close share dialog");
  expect(screen.queryByRole("dialog")).toBeNull();
  expect(writeText).not.toHaveBeenCalled();

  press("Copy link");
  // The dialog's code is loaded by now, so no further wait for it is needed. The asynchronous
  // `act` lets the clipboard's promise settle before "Copied!" is looked for.
  await act(async () => press("Continue sharing on copying the link without signing up →"));
  expect(writeText).toHaveBeenCalledWith("https://x.test/u/ana?a=1&b");
  expect(screen.getByRole("button", { name: "Copied!" })).toBeDefined();
  act(() => void vi.advanceTimersByTime(2000));
  expect(screen.getByRole("button", { name: "Copy link" })).toBeDefined();
});

it("stays at its label when the clipboard refuses", async () => {
  session.visitor = { email: "ana@x.test" } as Visitor;
  // Replaces the success set in `beforeEach`. The press must neither claim a copy nor let the
  // error escape.
  writeText.mockRejectedValue(new Error("refused"));
  draw();
  await act(async () => press("Copy link"));
  expect(screen.getByRole("button", { name: "Copy link" })).toBeDefined();
});
