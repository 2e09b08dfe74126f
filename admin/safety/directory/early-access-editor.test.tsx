// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, expect, it, vi } from "vitest";
import { EarlyAccessEditor } from "./early-access-editor";

afterEach(cleanup);

/**
 * The time is not midnight, so the first case shows that days are compared and not instants:
 * typing the same day again stores nothing.
 */
const stored = "2099-05-01T10:30:00+00:00";

// Each row holds the stored value, the typed day and the values that onUpdate should receive. An
// emptied field sends null only if something was stored.
it.each([
  [stored, "2099-05-01", []],
  [stored, "2099-05-02", ["2099-05-02T00:00:00.000Z"]],
  [stored, "", [null]],
  [null, "", []],
  [null, "2099-05-02", ["2099-05-02T00:00:00.000Z"]],
])("with %s stored and %j typed stores %j", (value, typed, updates) => {
  const onUpdate = vi.fn();
  render(<EarlyAccessEditor provider="Northline" value={value} disabled={false} onUpdate={onUpdate} />);
  const field = screen.getByLabelText("Early access of Northline until");
  fireEvent.change(field, { target: { value: typed } });
  fireEvent.blur(field);
  expect(onUpdate.mock.calls.flat()).toEqual(updates);
  expect(screen.queryByText("Elite-only") !== null).toBe(value !== null);
});
