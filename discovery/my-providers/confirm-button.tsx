import { type ComponentProps, type ReactNode, useState } from "react";
import { LateConfirm } from "~/core/late-confirm";
import { Button } from "~/ui/button";

interface ConfirmButtonProps extends Omit<ComponentProps<typeof LateConfirm>, "onClose" | "onConfirm"> {
  children: ReactNode;
  /** Gets a function that closes the question, to be called when the action is done. */
  onConfirm: (close: () => void) => void;
}

/** A card's small button that asks first. */
export function ConfirmButton({ children, onConfirm, ...question }: ConfirmButtonProps) {
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  return (
    <>
      <Button
        variant="ghost"
        size="sm"
        aria-haspopup="dialog"
        className="relative -mr-1 hover:text-sell"
        onClick={() => setOpen(true)}
      >
        {children}
      </Button>
      {isOpen && <LateConfirm {...question} onClose={close} onConfirm={() => onConfirm(close)} />}
    </>
  );
}
