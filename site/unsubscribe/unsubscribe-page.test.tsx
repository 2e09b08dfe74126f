// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { createMemoryRouter, RouterProvider } from "react-router";
import { IntlProvider } from "use-intl/react";
import { afterEach, expect, it, vi } from "vitest";
import { UnsubscribePage } from "./unsubscribe-page";

/**
 * Vitest lifts vi.mock above the imports, so the function its factory refers to is created with
 * vi.hoisted to exist by then.
 */
const invoke = vi.hoisted(() => vi.fn());
vi.mock("~/core/backend/client", () => ({ getBackendClient: () => ({ functions: { invoke } }) }));

// Unmounting keeps one page in the document for the heading queries, and fetch is put back. The
// answer set on invoke is not reset, so the tests that confirm set their own.
afterEach(() => {
  cleanup();
  vi.unstubAllGlobals();
});

function open(token: string) {
  const router = createMemoryRouter([{ path: "/unsubscribe", Component: UnsubscribePage }], {
    initialEntries: [`/unsubscribe?token=${token}`],
  });
  render(
    <IntlProvider locale="en">
      <RouterProvider router={router} />
    </IntlProvider>,
  );
  return router;
}

const reply = (body: unknown, status = 200) => new Response(JSON.stringify(body), { status });

it("shows nothing of an answer that comes after the next token's", async () => {
  // Holds the resolver of each pending check by its token, so that the test decides the order in
  // which the answers arrive.
  const answers = new Map<string | null, (answer: Response) => void>();
  vi.stubGlobal("fetch", (address: string) => {
    const token = new URL(address).searchParams.get("token");
    return new Promise((resolve) => answers.set(token, resolve));
  });
  const router = open("first");
  // Navigating while the first check is still pending makes that check outdated.
  await act(() => router.navigate("/unsubscribe?token=second"));
  await act(async () => answers.get("second")?.(reply({ valid: true })));
  await screen.findByRole("heading", { name: "Unsubscribe from emails" });
  // If the late answer were taken over, the heading would turn into "Invalid link".
  await act(async () => answers.get("first")?.(reply({ valid: false })));
  expect(screen.getByRole("heading").textContent).toBe("Unsubscribe from emails");

  invoke.mockResolvedValue({ data: { success: true }, error: null });
  fireEvent.click(screen.getByRole("button", { name: "Confirm Unsubscribe" }));
  await screen.findByRole("heading", { name: "Unsubscribed" });
  expect(invoke).toHaveBeenCalledWith("handle-email-unsubscribe", { body: { token: "second" } });
});

// The reason counts only in an answer with status 200, and valid has to be the boolean: the string
// "true" is refused.
it.each([
  [{ valid: false, reason: "already_unsubscribed" }, 200, "Already unsubscribed"],
  [{ valid: false, reason: "already_unsubscribed" }, 500, "Invalid link"],
  [{ valid: false, reason: "expired" }, 200, "Invalid link"],
  [{ valid: "true" }, 200, "Invalid link"],
])("reads the check %o with status %i as %s", async (body, status, title) => {
  vi.stubGlobal("fetch", async () => reply(body, status));
  open("t");
  await screen.findByRole("heading", { name: title });
});

it.each([
  [{ data: { success: false, reason: "already_unsubscribed" }, error: null }, "Already unsubscribed"],
  [{ data: { success: false }, error: null }, "Something went wrong"],
  [{ data: null, error: new Error("refused") }, "Something went wrong"],
])("reads the confirmation %o as %s", async (answer, title) => {
  vi.stubGlobal("fetch", async () => reply({ valid: true }));
  invoke.mockResolvedValue(answer);
  open("t");
  // The button exists only after the check has succeeded, so the click has to wait for it.
  fireEvent.click(await screen.findByRole("button", { name: "Confirm Unsubscribe" }));
  await screen.findByRole("heading", { name: title });
});
