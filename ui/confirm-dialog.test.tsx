// @vitest-environment jsdom
import { cleanup, render, screen } from "@testing-library/react";
import userEvent from "@testing-library/user-event";
import { afterEach, expect, it, vi } from "vitest";
import { ConfirmDialog } from "./confirm-dialog";

afterEach(cleanup);

it("takes no answer without the note it needs, and begins anew when it asks again", async () => {
  const confirm = vi.fn();
  // `onOpenChange` does nothing, so the dialog opens and closes by `open` alone.
  const question = (open: boolean) => (
    <ConfirmDialog
      open={open}
      onOpenChange={() => {}}
      title="Reject the payment?"
      text="The payer is told."
      note={{ label: "Reason", placeholder: "", isRequired: true }}
      confirm="Reject"
      busy="Rejecting..."
      isBusy={false}
      onConfirm={confirm}
    />
  );
  const { rerender } = render(question(true));
  expect(document.activeElement).toBe(screen.getByRole("textbox", { name: "Reason" }));
  // The keys go to whatever has the focus, which is the note. Spaces alone count as empty, so the
  // button stays disabled.
  await userEvent.keyboard("  ");
  await userEvent.click(screen.getByRole("button", { name: "Reject" }));
  expect(confirm).not.toHaveBeenCalled();
  await userEvent.type(screen.getByRole("textbox", { name: "Reason" }), "Wrong amount");
  await userEvent.click(screen.getByRole("button", { name: "Reject" }));
  // The two spaces from before are still there: trimming decides whether the button can be
  // pressed, but the note is handed over as typed.
  expect(confirm).toHaveBeenCalledExactlyOnceWith("  Wrong amount");
  // Closing takes the content away together with its state, so the next opening begins with an
  // empty note.
  rerender(question(false));
  rerender(question(true));
  expect(screen.getByRole("textbox", { name: "Reason" })).toHaveProperty("value", "");
});
