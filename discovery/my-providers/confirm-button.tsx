import { type ComponentProps, type ReactNode, useState } from "react";
import { Button } from "~/ui/button";
import { ConfirmDialog } from "~/ui/confirm-dialog";

interface ConfirmButtonProps
  extends Omit<ComponentProps<typeof ConfirmDialog>, "open" | "onOpenChange" | "trigger" | "onConfirm"> {
  children: ReactNode;
  /** Gets what closes the question, for when it is done. */
  onConfirm: (close: () => void) => void;
}

/** A card's small button that asks first. */
export function ConfirmButton({ children, onConfirm, ...question }: ConfirmButtonProps) {
  const [isOpen, setOpen] = useState(false);
  return (
    <ConfirmDialog
      {...question}
      open={isOpen}
      onOpenChange={setOpen}
      onConfirm={() => onConfirm(() => setOpen(false))}
      trigger={
        <Button variant="ghost" size="sm" className="relative -mr-1 hover:text-sell">
          {children}
        </Button>
      }
    />
  );
}
