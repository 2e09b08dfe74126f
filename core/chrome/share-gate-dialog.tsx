/*
 * Draws the invitation to sign up that comes between a press on a share button and the sharing
 * itself. It neither shares nor keeps state: `ShareWidget` mounts it while a target is waiting and
 * decides in the two callbacks what happens next.
 */
import { LocaleLink } from "~/core/locale/locale-link";
import { Button } from "~/ui/button";
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle } from "~/ui/dialog";
import type { ShareTarget } from "./share-targets";

interface ShareGateDialogProps {
  /**
   * Only words the last button; the caller remembers what to share.
   */
  target: ShareTarget;
  what: string;
  /**
   * Runs when the dialog is dismissed and also when a link to the sign-up or login page is
   * followed. Nothing is shared then.
   */
  onClose: () => void;
  /**
   * Isn't followed by `onClose`, so the caller has to take the dialog away itself. `ShareWidget`
   * clears its target first and then shares.
   */
  onShareAnyway: () => void;
}

/**
 * As a `Record` it makes the compiler demand a name for each new `ShareTarget`.
 */
const names: Record<ShareTarget, string> = {
  twitter: "X / Twitter",
  linkedin: "LinkedIn",
  copy: "copying the link",
};

export function ShareGateDialog({ target, what, onClose, onShareAnyway }: ShareGateDialogProps) {
  // `open` is constant, so the dialog is shown for as long as it is mounted. A request to close
  // only calls `onClose`, and the caller must unmount it.
  return (
    <Dialog open onOpenChange={(open) => open || onClose()}>
      <DialogContent
        closeLabel="Close share dialog"
        className="top-auto bottom-0 max-w-md translate-y-0 pb-[calc(1.25rem+env(safe-area-inset-bottom))] sm:top-1/2 sm:bottom-auto sm:-translate-y-1/2 sm:pb-5"
      >
        <DialogHeader>
          <DialogTitle className="text-base">Enjoying this {what}?</DialogTitle>
          <DialogDescription className="text-xs">
            Join Vornacle free and get access to live trading signals, performance analytics, and a trade journal — all
            in one place.
          </DialogDescription>
        </DialogHeader>
        <div className="flex flex-col gap-2 sm:flex-row">
          <Button asChild size="xl" className="sm:flex-1">
            <LocaleLink to="/auth?mode=register" onClick={onClose}>
              Create free account
            </LocaleLink>
          </Button>
          <Button asChild size="xl" variant="outline" className="sm:flex-1">
            <LocaleLink to="/auth?mode=login" onClick={onClose}>
              Log in
            </LocaleLink>
          </Button>
        </div>
        <button
          type="button"
          onClick={onShareAnyway}
          className="mx-auto py-1 text-xs text-muted-foreground underline-offset-2 hover:text-foreground hover:underline"
        >
          Continue sharing on {names[target]} without signing up →
        </button>
      </DialogContent>
    </Dialog>
  );
}
