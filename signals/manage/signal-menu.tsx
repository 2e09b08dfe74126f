import { Ban, CircleCheck, Pencil, Trash2 } from "lucide-react";
import { useRef, useState } from "react";
import { DropdownMenu, DropdownMenuContent, DropdownMenuItem, DropdownMenuTrigger } from "~/ui/dropdown-menu";
import type { Signal } from "../signal";
import { cancelSignal } from "./signal-actions";
import { SignalMenuButton } from "./signal-menu-button";
import { useSignalAction } from "./use-signal-action";

/** The actions that open a dialog. */
export type SignalDialogName = "edit" | "close" | "delete";

export interface SignalMenuProps {
  signal: Signal;
  onChoose: (dialog: SignalDialogName, signal: Signal) => void;
}

/** Begins open, since it was fetched because somebody pressed the button that it replaces. */
export function SignalMenu({ signal, onChoose }: SignalMenuProps) {
  const [isOpen, setOpen] = useState(true);
  const cancel = useSignalAction(signal, cancelSignal, {
    done: "Signal cancelled -- followers notified",
    failed: "Failed to cancel signal",
  });
  const button = useRef<HTMLButtonElement>(null);
  const choose = (dialog: SignalDialogName) => {
    // A closed dialog returns the focus to the element that had it. The menu's item will be gone by then, so the button
    // takes it first.
    button.current?.focus();
    onChoose(dialog, signal);
  };
  const isAwaiting = !signal.activated_at;
  return (
    <DropdownMenu open={isOpen} onOpenChange={setOpen} modal={false}>
      <DropdownMenuTrigger asChild>
        <SignalMenuButton ref={button} />
      </DropdownMenuTrigger>
      <DropdownMenuContent align="end" className="w-40">
        {isAwaiting && (
          <DropdownMenuItem onSelect={() => choose("edit")}>
            <Pencil aria-hidden />
            Edit Signal
          </DropdownMenuItem>
        )}
        <DropdownMenuItem onSelect={() => choose("close")}>
          <CircleCheck aria-hidden />
          Close Signal
        </DropdownMenuItem>
        {isAwaiting && (
          <>
            <DropdownMenuItem
              className={danger}
              disabled={cancel.isPending}
              onSelect={(event) => {
                // Keeps the menu open until the answer is there.
                event.preventDefault();
                cancel.mutate(undefined, { onSettled: () => setOpen(false) });
              }}
            >
              <Ban aria-hidden />
              Cancel Signal
            </DropdownMenuItem>
            <DropdownMenuItem className={danger} onSelect={() => choose("delete")}>
              <Trash2 aria-hidden />
              Delete Signal
            </DropdownMenuItem>
          </>
        )}
      </DropdownMenuContent>
    </DropdownMenu>
  );
}

const danger = "text-sell data-highlighted:bg-sell/12 data-highlighted:text-sell";
