// @vitest-environment jsdom
import { cleanup, render, screen } from "@testing-library/react";
import userEvent from "@testing-library/user-event";
import { afterEach, expect, it, vi } from "vitest";
import { Checkbox } from "./checkbox";

afterEach(cleanup);

it("asks for the opposite and shows only what it is told", async () => {
  const change = vi.fn();
  const submit = vi.fn();
  // The form notices a press that submits it, as a button in a form does unless its type says
  // otherwise.
  const box = (checked: boolean) => (
    <form onSubmit={submit}>
      <Checkbox aria-label="Terms" checked={checked} onCheckedChange={change} />
    </form>
  );
  const { rerender } = render(box(true));
  const control = screen.getByRole("checkbox", { name: "Terms" });
  await userEvent.click(control);
  expect(change).toHaveBeenLastCalledWith(false);
  // The press has asked for false, but `checked` is still true. The tick stays until the caller
  // draws the box with the new value.
  expect(control.getAttribute("aria-checked")).toBe("true");
  rerender(box(false));
  expect(control.getAttribute("aria-checked")).toBe("false");
  expect(control.dataset.state).toBe("unchecked");
  expect(submit).not.toHaveBeenCalled();
});
