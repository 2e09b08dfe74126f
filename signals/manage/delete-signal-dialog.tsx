/*
 * Asks for confirmation and then deletes the signal. Success closes the dialog, but a failure
 * leaves it open, so that the provider can try again or cancel.
 */
import { ConfirmDialog } from "~/ui/confirm-dialog";
import type { Signal } from "../signal";
import { deleteSignal } from "./signal-actions";
import { useSignalAction } from "./use-signal-action";

export function DeleteSignalDialog({ signal, onClose }: { signal: Signal; onClose: () => void }) {
  const remove = useSignalAction(signal, deleteSignal, {
    done: "Signal deleted -- followers have been notified",
    failed: "Failed to delete signal",
  });
  return (
    <ConfirmDialog
      open
      onOpenChange={onClose}
      title="Delete Signal"
      text={`Are you sure you want to delete the ${signal.asset} signal? All followers, bookmarkers, and copiers will be notified. This action cannot be undone.`}
      confirm="Delete & Notify"
      busy="Deleting..."
      isBusy={remove.isPending}
      onConfirm={() =>
        remove.mutate(undefined, {
          onSuccess: onClose,
          // The hook gets only a fixed text for failures, so the error itself is written to the
          // console.
          onError: (error) => console.error("Error deleting signal:", error),
        })
      }
    />
  );
}
