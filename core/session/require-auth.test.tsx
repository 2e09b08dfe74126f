// @vitest-environment jsdom
import { render, screen } from "@testing-library/react";
import { MemoryRouter } from "react-router";
import { IntlProvider } from "use-intl/react";
import { expect, it, vi } from "vitest";
import { RequireAuth } from "./require-auth";
import { keptReturnPath } from "./return-path";

const replace = vi.hoisted(() => vi.fn());
vi.mock("~/core/locale/navigation", () => ({ useLocaleRouter: () => ({ replace }) }));
vi.mock("./use-auth", () => ({ useAuth: () => ({ user: null, loading: false }) }));

it("sends a visitor to the sign-in page, again once there is a connection, and remembers what they came for", () => {
  render(
    <IntlProvider locale="en">
      <MemoryRouter initialEntries={["/en/community/join/index.html?code=a%26b"]}>
        <RequireAuth>What only users see</RequireAuth>
      </MemoryRouter>
    </IntlProvider>,
  );
  expect(screen.queryByText("What only users see")).toBeNull();
  expect(screen.getByRole("link", { name: "Sign in" })).toBeTruthy();
  expect(replace).toHaveBeenCalledTimes(1);
  window.dispatchEvent(new Event("online"));
  expect(replace.mock.calls).toEqual([
    ["/auth", undefined],
    ["/auth", undefined],
  ]);
  expect(keptReturnPath()).toBe("/community/join?code=a%26b");
});
