// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen, waitFor } from "@testing-library/react";
import { createRoutesStub } from "react-router";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import type { Visitor } from "~/core/session/use-visitor";
import { MobileBottomNav } from "./mobile-bottom-nav";

/**
 * `vi.mock` is moved above the imports, and `vi.hoisted` takes this object along. The mock reads
 * `visitor` on each call, so a test can set it right before rendering.
 */
const session = vi.hoisted(() => ({ visitor: null as Visitor }));
vi.mock("~/core/session/use-visitor", () => ({ useVisitor: () => session.visitor }));

const scrollTo = vi.fn();
let arrive = () => {};

/** The journal's page arrives only when the test says so. */
function openAt(path: string): void {
  const journal = new Promise<null>((resolve) => {
    arrive = () => resolve(null);
  });
  // While the loader's promise is open, the router stays at the old path. Only the remembered tap
  // can then mark Journal as active.
  const Site = createRoutesStub([
    { path: "/journal", loader: () => journal, HydrateFallback: () => null, Component: MobileBottomNav },
    { path: "*", Component: MobileBottomNav },
  ]);
  render(<Site initialEntries={[path]} />);
}

const current = () => screen.queryAllByRole("link", { current: "page" }).map((link) => link.textContent);
const tab = (name: string) => screen.getByRole("link", { name });

beforeEach(() => {
  session.visitor = { email: "ana@x.test" } as Visitor;
  vi.stubGlobal("scrollTo", scrollTo.mockClear());
});
afterEach(cleanup);

// The last column is null where no bar may stand, and an empty list where it stands without an
// active tab. "/authors" guards against comparing only the first letters with "/auth".
it.each([
  ["/en/admin/users", null, null],
  ["/auth/verify", null, null],
  ["/onboarding", null, null],
  ["/authors", null, []],
  ["/en", null, ["Home"]],
  ["/marketplace/index.html", null, ["Marketplace"]],
  ["/dashboard/stats", { email: "ana@x.test" }, ["Dashboard"]],
])("on %s, seen by %j, the active tabs are %j", (path, visitor, active) => {
  session.visitor = visitor as Visitor;
  openAt(path);
  if (active) expect(current()).toEqual(active);
  else expect(screen.queryByRole("navigation")).toBeNull();
});

// `undefined` means not known yet, whereas null is a visitor who isn't signed in and gets tabs.
it("stands without tabs until it is known whose they are", () => {
  session.visitor = undefined;
  openAt("/marketplace");
  expect(screen.getByRole("navigation").childElementCount).toBe(0);
});

it("shows a tapped tab as active before its page arrives, and never after another move", async () => {
  openAt("/marketplace");
  // With Ctrl held, the link opens in a new tab of the browser, so this page's active tab must
  // stay.
  fireEvent.click(tab("Journal"), { ctrlKey: true });
  expect(current()).toEqual(["Marketplace"]);

  fireEvent.click(tab("Journal"));
  expect(current()).toEqual(["Journal"]);
  fireEvent.click(tab("Leaderboard"));
  await waitFor(() => expect(current()).toEqual(["Leaderboard"]));
  // Journal's loader finishes after the user has gone elsewhere. Its late answer must not make the
  // tab active again.
  arrive();
  fireEvent.click(tab("Marketplace"));
  await waitFor(() => expect(current()).toEqual(["Marketplace"]));
});

it("leads from deep inside a section to its first page, and there to the top", async () => {
  openAt("/dashboard/stats");
  fireEvent.click(tab("Dashboard"));
  // The first tap leaves "/dashboard/stats" for "/dashboard" and must not scroll. Only a tap on
  // the section's first page does.
  expect(scrollTo).not.toHaveBeenCalled();
  // The tap is repeated because the path changes only once the navigation is through. A tap that
  // comes too early just navigates again.
  await waitFor(() => {
    fireEvent.click(tab("Dashboard"));
    expect(scrollTo).toHaveBeenCalledWith({ top: 0, behavior: "smooth" });
  });
});
