// @vitest-environment jsdom
import { render, screen } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { Dialog, DialogContent, DialogTitle } from "~/ui/dialog";
import { late } from "./late";
import { LateForm } from "./late-form";

const NameForm = () => (
  <form>
    <input aria-label="Name" />
  </form>
);

it("gives the focus to a form that comes after its dialog", async () => {
  // Replaced by the promise's `resolve` once the loader is called; until then calling it does
  // nothing.
  let arrive = (_: typeof NameForm) => {};
  const script = late(() => new Promise<typeof NameForm>((resolve) => (arrive = resolve)));
  render(
    <Dialog open>
      <DialogContent aria-describedby={undefined}>
        <DialogTitle>Rename</DialogTitle>
        <LateForm script={script}>{(Form) => <Form />}</LateForm>
      </DialogContent>
    </Dialog>,
  );
  // The form is still pending, so the close button is what the dialog can focus.
  await vi.waitFor(() => expect(document.activeElement).toBe(screen.getByRole("button", { name: "Close" })));
  arrive(NameForm);
  // `useFormFocus` runs when the form appears and moves the focus from the close button to the
  // first field.
  await vi.waitFor(() => expect(document.activeElement).toBe(screen.getByLabelText("Name")));
});
