import { type ComponentProps, type ReactNode, useId } from "react";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from "~/ui/dialog";
import { longFieldStyle } from "~/ui/field-style";
import { Label } from "~/ui/label";
import { Textarea } from "~/ui/textarea";

interface BanDialogProps extends Pick<ComponentProps<typeof DialogContent>, "closeLabel" | "onEscapeKeyDown"> {
  title: ReactNode;
  text: string;
  placeholder: string;
  reason: string;
  onReason: (reason: string) => void;
  /** What else the ban needs. */
  children?: ReactNode;
  isBusy: boolean;
  onBan: () => void;
  onClose: () => void;
}

/** Asks why somebody is banned. What was typed belongs to the page, which knows how long to keep it. */
export function BanDialog({ title, text, placeholder, reason, onReason, children, ...props }: BanDialogProps) {
  const { isBusy, onBan, onClose, ...panel } = props;
  const field = useId();
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent {...panel} className="max-w-md">
        <DialogHeader>
          <DialogTitle className="flex items-center justify-center gap-2 pr-6 wrap-anywhere sm:justify-start">
            {title}
          </DialogTitle>
          <DialogDescription>{text}</DialogDescription>
        </DialogHeader>
        <div className="flex flex-col gap-1.5">
          <Label htmlFor={field}>Reason for Ban</Label>
          <Textarea
            id={field}
            rows={3}
            placeholder={placeholder}
            value={reason}
            onChange={(event) => onReason(event.target.value)}
            className={cn(longFieldStyle, "min-h-20")}
          />
        </div>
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
