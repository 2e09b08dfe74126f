// @vitest-environment jsdom
import { cleanup, render } from "@testing-library/react";
import { createMemoryRouter, RouterProvider } from "react-router";
import { IntlProvider } from "use-intl";
import { afterEach, expect, it, vi } from "vitest";
import { QueryProvider } from "~/core/query/query-provider";
import { AuthContext, type AuthContextValue } from "~/core/session/use-auth";
import { RoleContext, type RoleContextValue } from "~/core/session/use-role";
import { ProviderChannelRedirect } from "./provider-channel-redirect";

/**
 * Vitest moves vi.mock above the imports, so what its factory uses must be hoisted too. The row
 * sits in an object because the mock reads `current` at each query, which lets each case put in
 * its own.
 */
const row = vi.hoisted(() => ({ current: null as { id: string } | null }));
vi.mock("~/core/backend/client", () => ({
  getBackendClient: () => ({
    from: () => ({ select: () => ({ eq: () => ({ maybeSingle: async () => ({ data: row.current, error: null }) }) }) }),
  }),
}));

afterEach(cleanup);

// The signal a%26b is read from the address as a&b and must be encoded again on the way out;
// otherwise b would become a parameter of its own. The follower has a row as well, to show that
// the role decides and not the row.
it.each([
  ["a provider", true, { id: "northline" }, "/provider/northline?tab=channel&signal=a%26b"],
  ["a provider whose row is missing", true, null, "/dashboard"],
  ["a follower", false, { id: "northline" }, "/dashboard"],
])("leads %s on", async (_, isProvider, own, place) => {
  row.current = own;
  // The catch-all route gives the redirect's destination something to match, so only the address
  // needs checking.
  const router = createMemoryRouter(
    [
      { path: "/provider/channel", element: <ProviderChannelRedirect /> },
      { path: "*", element: null },
    ],
    { initialEntries: ["/provider/channel?signal=a%26b"] },
  );
  render(
    <IntlProvider locale="en" messages={{}}>
      <AuthContext value={{ user: { id: "pia" } } as AuthContextValue}>
        <RoleContext value={{ loading: false, isProvider } as RoleContextValue}>
          <QueryProvider>
            <RouterProvider router={router} />
          </QueryProvider>
        </RoleContext>
      </AuthContext>
    </IntlProvider>,
  );
  // The redirect follows an asynchronous read, so the address is checked repeatedly until it fits.
  await vi.waitFor(() => {
    const { pathname, search } = router.state.location;
    expect(pathname + search).toBe(place);
  });
});
