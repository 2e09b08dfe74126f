/*
 * Renders a modal form that asks for the reason for a ban, with room for further fields below the
 * text box. It keeps no state of its own: what is typed goes out through onReason and comes back
 * as reason. The dialog is open for as long as it is mounted, so the caller closes it by no longer
 * rendering it.
 */
import type { ComponentProps, ReactNode } from "react";
import { Button } from "~/ui/button";
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from "~/ui/dialog";
import { LabelledText } from "~/ui/form/labelled-text";

interface BanDialogProps
  extends Pick<ComponentProps<typeof DialogContent>, "closeLabel" | "onEscapeKeyDown" | "onInteractOutside"> {
  title: ReactNode;
  text: string;
  placeholder: string;
  /**
   * Text made of spaces alone counts as empty and keeps the ban button disabled.
   */
  reason: string;
  onReason: (reason: string) => void;
  /** Further fields. */
  children?: ReactNode;
  /**
   * Disables the ban button, so a second click can't start another ban.
   */
  isBusy: boolean;
  onBan: () => void;
  onClose: () => void;
}

/** Asks why somebody is banned. The page holds what is typed, since it knows how long to keep it. */
export function BanDialog({ title, text, placeholder, reason, onReason, children, ...props }: BanDialogProps) {
  // Takes out what the buttons need, so that panel holds just the props meant for DialogContent.
  const { isBusy, onBan, onClose, ...panel } = props;
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent {...panel} className="max-w-md">
        <DialogHeader>
          <DialogTitle className="pr-6">{title}</DialogTitle>
          <DialogDescription>{text}</DialogDescription>
        </DialogHeader>
        <LabelledText
          label="Reason for Ban"
          rows={3}
          placeholder={placeholder}
          className="min-h-20"
          value={reason}
          onChange={onReason}
        />
        {children}
        <DialogFooter>
          <Button variant="outline" onClick={onClose}>
            Cancel
          </Button>
          <Button variant="destructive" disabled={reason.trim() === "" || isBusy} onClick={onBan}>
            {isBusy ? "Banning..." : "Ban User"}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  );
}
