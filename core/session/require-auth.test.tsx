// @vitest-environment jsdom
import { cleanup, render, screen } from "@testing-library/react";
import { MemoryRouter } from "react-router";
import { IntlProvider } from "use-intl/react";
import { afterEach, expect, it, vi } from "vitest";
import { toRegister } from "./open-to-register";
import { RequireAuth } from "./require-auth";
import { keptReturnPath } from "./return-path";

/**
 * Mocks are moved above the imports, so the function that one of them uses has to be created there
 * as well.
 */
const replace = vi.hoisted(() => vi.fn());
// The same `replace` is returned at each render. The effect in `RequireAuth` depends on it, and a
// new function would make it run again and spoil the call counts.
vi.mock("~/core/locale/navigation", () => ({ useLocaleRouter: () => ({ replace }) }));
vi.mock("./use-auth", () => ({ useAuth: () => ({ user: null, loading: false }) }));

const open = (address: string) =>
  render(
    <IntlProvider locale="en">
      <MemoryRouter initialEntries={[address]}>
        <RequireAuth>What only users see</RequireAuth>
      </MemoryRouter>
    </IntlProvider>,
  );
// Unmounting also removes the "online" listener, which would otherwise still call `replace` in a
// later test.
afterEach(() => {
  cleanup();
  replace.mockClear();
});

it("sends a visitor to the sign-in page, again once there is a connection, and remembers what they came for", () => {
  // The code is `a&b` in encoded form. Were it decoded on the way, `b` would become a parameter of
  // its own.
  open("/en/community/join/index.html?code=a%26b");
  expect(screen.queryByText("What only users see")).toBeNull();
  expect(screen.getByRole("link", { name: "Sign in" })).toBeTruthy();
  expect(replace).toHaveBeenCalledTimes(1);
  window.dispatchEvent(new Event("online"));
  expect(replace.mock.calls).toEqual([
    ["/auth", undefined],
    ["/auth", undefined],
  ]);
  // The kept path has lost the locale and `index.html`, but its query is unchanged.
  expect(keptReturnPath()).toBe("/community/join?code=a%26b");
});

it("greets whoever comes to apply as a provider with the form for a new account", () => {
  open("/become-a-provider/");
  expect(replace).toHaveBeenCalledWith("/auth", toRegister);
});
