// @vitest-environment jsdom
import { render, screen } from "@testing-library/react";
import { MemoryRouter } from "react-router";
import { IntlProvider } from "use-intl/react";
import { expect, it, vi } from "vitest";
import { RequireAuth } from "./require-auth";

const replace = vi.hoisted(() => vi.fn());
vi.mock("~/core/locale/navigation", () => ({ useLocaleRouter: () => ({ replace }) }));
vi.mock("./use-auth", () => ({ useAuth: () => ({ user: null, loading: false }) }));

it("sends a visitor to the sign-in page, and again once there is a connection", () => {
  render(
    <IntlProvider locale="en">
      <MemoryRouter initialEntries={["/dashboard"]}>
        <RequireAuth>What only users see</RequireAuth>
      </MemoryRouter>
    </IntlProvider>,
  );
  expect(screen.queryByText("What only users see")).toBeNull();
  expect(screen.getByRole("link", { name: "Sign in" })).toBeTruthy();
  expect(replace).toHaveBeenCalledTimes(1);
  window.dispatchEvent(new Event("online"));
  expect(replace.mock.calls).toEqual([["/auth"], ["/auth"]]);
});
