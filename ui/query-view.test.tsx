// @vitest-environment jsdom
import { cleanup, render, screen } from "@testing-library/react";
import userEvent from "@testing-library/user-event";
import { afterEach, expect, it, vi } from "vitest";
import { ErrorPanel } from "./error-panel";
import { QueryView } from "./query-view";

// Without this, panels of earlier tests would stay in the document, and `getByRole("alert")`
// throws when it finds more than one.
afterEach(cleanup);

/**
 * Made to contain itself below, since `JSON.stringify` throws on a cycle.
 */
const loop: Record<string, unknown> = {};
loop.self = loop;

// Each row holds the panel's props and the text expected right behind the title.
it.each([
  ["an error's message", { error: new Error("Timed out") }, "Timed out"],
  ["a text as it is", { error: "No access" }, "No access"],
  ["a record as JSON", { error: { message: "No", code: 42 } }, '{"message":"No","code":42}'],
  ["what can't be written as JSON", { error: loop }, "Unknown error"],
  ["a function: nothing", { error: () => 1 }, ""],
  ["an empty description: nothing, whatever the error", { description: "", error: "No access" }, ""],
  ["a missing description: the error", { description: null, error: "No access" }, "No access"],
  [
    "what helps, where trying again doesn't",
    {
      description: "Try again later",
      // Given so that the row proves the remedy displaces it: "Try again" is missing from the
      // expected text.
      onRetry: () => {},
      error: Object.assign(new Error("Too old"), { remedy: { label: "Reload", onClick: () => {} } }),
    },
    "Too oldReload",
  ],
])("the error panel shows %s", (_, props, message) => {
  render(<ErrorPanel {...props} />);
  // Compares the whole text, so a stray button or message fails the row, too.
  expect(screen.getByRole("alert").textContent).toBe(`Something went wrong${message}`);
});

const failure = new Error("Timed out");

// Undefined data means that nothing has been read yet, null that the record is missing. The error
// counts only in the first case.
it.each([
  ["waiting", undefined, null, "Loading rows"],
  ["failed", undefined, failure, "Couldn't load rowsTimed outTry again"],
  ["an empty list", [], null, "No rows"],
  ["a missing record", null, null, "No rows"],
  ["full", ["EUR/USD"], null, "EUR/USD"],
  ["full, though reading again failed", ["EUR/USD"], failure, "EUR/USD"],
])("a query's view tells %s apart", (_, data: string[] | null | undefined, error, text) => {
  // Loading and empty are plain strings here, so the container's text alone tells which branch was
  // drawn. `isEmpty` is left out, which puts the default for lists to the test.
  const { container } = render(
    <QueryView
      query={{ data, error, refetch: () => {} }}
      loading="Loading rows"
      empty="No rows"
      failed={{ title: "Couldn't load rows" }}
    >
      {(rows) => rows.join()}
    </QueryView>,
  );
  expect(container.textContent).toBe(text);
});

// An element in `failed` normally replaces the panel, but an error that carries a remedy brings
// the panel back, or its button would be lost.
it("says what helps in place of a page's own words for a failure", () => {
  const error = Object.assign(new Error("Too old"), { remedy: { label: "Reload", onClick: () => {} } });
  render(
    <QueryView query={{ data: undefined, error, refetch: () => {} }} loading={null} failed={<p>Try again later</p>}>
      {() => null}
    </QueryView>,
  );
  expect(screen.getByRole("alert").textContent).toContain("Too oldReload");
});

it("reads again on request", async () => {
  const refetch = vi.fn();
  render(
    <QueryView query={{ data: undefined, error: failure, refetch }} loading={null}>
      {() => null}
    </QueryView>,
  );
  // This error has no remedy, so the panel offers its retry button, which reaches `refetch`
  // through `onRetry`.
  await userEvent.click(screen.getByRole("button", { name: "Try again" }));
  expect(refetch).toHaveBeenCalledOnce();
});
