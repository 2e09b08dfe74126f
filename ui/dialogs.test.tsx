// @vitest-environment jsdom
import { cleanup, render, screen, waitFor } from "@testing-library/react";
import userEvent from "@testing-library/user-event";
import { useState } from "react";
import { afterEach, expect, it, vi } from "vitest";
import {
  AlertDialog,
  AlertDialogAction,
  AlertDialogCancel,
  AlertDialogContent,
  AlertDialogDescription,
  AlertDialogTitle,
  AlertDialogTrigger,
} from "./alert-dialog";
import { Dialog, DialogContent, DialogDescription, DialogTitle, DialogTrigger } from "./dialog";
import { DropdownMenu, DropdownMenuContent, DropdownMenuItem, DropdownMenuTrigger } from "./dropdown-menu";

// Testing Library cleans up by itself only where `afterEach` is a global. Without this, the
// dialogs of one test would still be in the document for the next, and `getByRole` throws on two
// matches.
afterEach(cleanup);

// Each row holds the button to press and how often `remove` must have run. "Delete" runs it once,
// "Keep" leaves it at 0. The dialog gets no `open`, so the press itself has to close it.
it.each([
  ["Delete", 1],
  ["Keep", 0],
])("pressing %s closes the confirmation by itself", async (answer, deletions) => {
  const remove = vi.fn();
  render(
    <AlertDialog>
      <AlertDialogTrigger>Remove</AlertDialogTrigger>
      <AlertDialogContent>
        <AlertDialogTitle>Delete this signal?</AlertDialogTitle>
        <AlertDialogDescription>It can't be brought back.</AlertDialogDescription>
        <AlertDialogCancel>Keep</AlertDialogCancel>
        <AlertDialogAction onClick={remove}>Delete</AlertDialogAction>
      </AlertDialogContent>
    </AlertDialog>,
  );
  await userEvent.click(screen.getByRole("button", { name: "Remove" }));
  await userEvent.click(screen.getByRole("button", { name: answer }));
  expect(remove).toHaveBeenCalledTimes(deletions);
  // `queryByRole` returns null where `getByRole` would throw. Nothing is awaited here, so the
  // dialog must be gone as soon as the click has settled.
  expect(screen.queryByRole("alertdialog")).toBeNull();
});

// `open` is fixed and `wish` merely records, so closing can be asked for but never happens.
it("a dialog whose owner ignores the wish to close stays open", async () => {
  const wish = vi.fn();
  render(
    <Dialog open onOpenChange={wish}>
      <DialogContent>
        <DialogTitle>Choose your handle</DialogTitle>
        <DialogDescription>Others find you by it.</DialogDescription>
      </DialogContent>
    </Dialog>,
  );
  await userEvent.keyboard("{Escape}");
  await userEvent.click(screen.getByRole("button", { name: "Close" }));
  // One call for Escape and one for the button, each with `false`. A wish reported twice for one
  // press would fail here too.
  expect(wish.mock.calls).toEqual([[false], [false]]);
  expect(screen.getByRole("dialog", { name: "Choose your handle" })).toBeTruthy();
});

/**
 * The dialog stands beside the menu, not in it, so it outlives the menu's content, which goes away
 * once an item is selected. It has no `DialogTrigger` that could take the focus back.
 */
function Report() {
  const [asks, setAsks] = useState(false);
  return (
    <>
      <DropdownMenu>
        <DropdownMenuTrigger>More</DropdownMenuTrigger>
        <DropdownMenuContent>
          <DropdownMenuItem onSelect={() => setAsks(true)}>Report</DropdownMenuItem>
        </DropdownMenuContent>
      </DropdownMenu>
      <Dialog open={asks} onOpenChange={setAsks}>
        <DialogContent>
          <DialogTitle>Report this message</DialogTitle>
          <DialogDescription>Pick a reason.</DialogDescription>
        </DialogContent>
      </Dialog>
    </>
  );
}

it("a dialog that a menu has opened gives the focus back to the menu's button", async () => {
  render(<Report />);
  // Looked up before anything opens: an open modal hides the rest of the page from `getByRole`.
  const button = screen.getByRole("button", { name: "More" });
  button.focus();
  // The first Enter opens the menu with its only item focused, the second selects that item.
  await userEvent.keyboard("{Enter}{Enter}");
  expect(screen.getByRole("dialog").contains(document.activeElement)).toBe(true);
  await userEvent.keyboard("{Escape}");
  // The focus may come back only after the key press has settled, hence the wait.
  await waitFor(() => expect(document.activeElement).toBe(button));
});

// With `defaultOpen` nothing inside the test had the focus before, so the dialog's own trigger is
// the one place to return to.
it("a dialog that came with the first press on another button gives the focus to its own", async () => {
  render(
    <Dialog defaultOpen>
      <DialogTrigger>Schedule</DialogTrigger>
      <DialogContent>
        <DialogTitle>Schedule a stream</DialogTitle>
        <DialogDescription>Followers see it beforehand.</DialogDescription>
      </DialogContent>
    </Dialog>,
  );
  await userEvent.keyboard("{Escape}");
  expect(document.activeElement).toBe(screen.getByRole("button", { name: "Schedule" }));
});

/**
 * `step` lets at most one of the two dialogs be mounted. Going from "edit" to "ask" removes the
 * first, along with the focused "Deactivate" button, in the same update that mounts the second.
 * Both are mounted open, so `onOpenChange` can only mean closing and its argument is ignored.
 */
function Member() {
  const [step, setStep] = useState<"edit" | "ask">();
  return (
    <>
      <button type="button" onClick={() => setStep("edit")}>
        Greta
      </button>
      {step === "edit" && (
        <Dialog open onOpenChange={() => setStep(undefined)}>
          <DialogContent>
            <DialogTitle>Edit</DialogTitle>
            <DialogDescription>What she may do</DialogDescription>
            <button type="button" onClick={() => setStep("ask")}>
              Deactivate
            </button>
          </DialogContent>
        </Dialog>
      )}
      {step === "ask" && (
        <AlertDialog open onOpenChange={() => setStep(undefined)}>
          <AlertDialogContent>
            <AlertDialogTitle>Deactivate her?</AlertDialogTitle>
            <AlertDialogDescription>She loses all access.</AlertDialogDescription>
            <AlertDialogCancel>Keep</AlertDialogCancel>
          </AlertDialogContent>
        </AlertDialog>
      )}
    </>
  );
}

it("a dialog that took the place of another one gives the focus back to where that one came from", async () => {
  render(<Member />);
  const button = screen.getByRole("button", { name: "Greta" });
  await userEvent.click(button);
  await userEvent.click(screen.getByRole("button", { name: "Deactivate" }));
  // A confirmation starts with the focus on its cancel button. Waiting for that makes sure the
  // change of dialogs is over before Escape is pressed.
  await waitFor(() => expect(document.activeElement).toBe(screen.getByRole("button", { name: "Keep" })));
  await userEvent.keyboard("{Escape}");
  await waitFor(() => expect(document.activeElement).toBe(button));
});
