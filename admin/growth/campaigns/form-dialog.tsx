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
  /** Says what is filled in here, for screen readers. */
  text: string;
  className?: string;
  /** The form. The caller holds its state, which can outlive the dialog. */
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

/** The buttons at the end of such a form. */
export const FormButtons = ({ submit, busy, onCancel }: FormButtonsProps) => (
  <DialogFooter stays>
    <Button type="button" variant="outline" onClick={onCancel}>
      Cancel
    </Button>
    <SubmitButton busyLabel={busy}>{submit}</SubmitButton>
  </DialogFooter>
);
