/*
 * Puts the popup variant of the sign-up form into a dialog whose title and description are for
 * screen readers only, as the form shows a heading of its own.
 */
import { Dialog, DialogContent, DialogDescription, DialogTitle } from "~/ui/dialog";
import { EmailCaptureForm } from "./email-capture-form";

interface EmailCaptureDialogProps {
  source: string;
  isOpen: boolean;
  /**
   * Called when the dialog is dismissed and also after a successful sign-up.
   */
  onClose: () => void;
}

export const EmailCaptureDialog = ({ source, isOpen, onClose }: EmailCaptureDialogProps) => (
  <Dialog open={isOpen} onOpenChange={(open) => open || onClose()}>
    <DialogContent className="p-6 pt-8 sm:p-8">
      <DialogTitle className="sr-only">Subscribe to Vornacle updates</DialogTitle>
      <DialogDescription className="sr-only">
        Get new posts and trading insights delivered to your inbox.
      </DialogDescription>
      <EmailCaptureForm variant="popup" source={source} onSuccess={onClose} />
    </DialogContent>
  </Dialog>
);
