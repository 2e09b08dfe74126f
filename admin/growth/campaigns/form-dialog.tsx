import type { ReactNode } from "react";
import { Button } from "~/ui/button";
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from "~/ui/dialog";
import { SubmitButton } from "~/ui/submit-button";

export interface DialogState {
  open: boolean;
  onOpenChange: (open: boolean) => void;
}

interface FormDialogProps extends DialogState {
  title: string;
  /** What is filled in here, for screen readers. */
  text: string;
  className?: string;
  /** The form. It belongs to the caller, where it outlives the dialog. */
  children: ReactNode;
}

export const FormDialog = ({ title, text, className, children, ...dialog }: FormDialogProps) => (
  <Dialog {...dialog}>
    <DialogContent className={className}>
      <DialogHeader>
        <DialogTitle>{title}</DialogTitle>
        <DialogDescription className="sr-only">{text}</DialogDescription>
      </DialogHeader>
      {children}
    </DialogContent>
  </Dialog>
);

interface FormButtonsProps {
  submit: string;
  busy: string;
  onCancel: () => void;
}

/** The last line of such a form. */
export const FormButtons = ({ submit, busy, onCancel }: FormButtonsProps) => (
  <DialogFooter stays>
    <Button type="button" variant="outline" onClick={onCancel}>
      Cancel
    </Button>
    <SubmitButton busyLabel={busy}>{submit}</SubmitButton>
  </DialogFooter>
);
