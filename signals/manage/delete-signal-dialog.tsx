import {
  AlertDialog,
  AlertDialogAction,
  AlertDialogCancel,
  AlertDialogContent,
  AlertDialogDescription,
  AlertDialogFooter,
  AlertDialogHeader,
  AlertDialogTitle,
} from "~/ui/alert-dialog";
import { signalKeys } from "../keys";
import type { Signal } from "../signal";
import { deleteSignal } from "./signal-actions";
import { useSignalAction } from "./use-signal-action";

export function DeleteSignalDialog({ signal, onClose }: { signal: Signal; onClose: () => void }) {
  const remove = useSignalAction(signal, deleteSignal, {
    done: "Signal deleted -- followers have been notified",
    failed: "Failed to delete signal",
    lists: [signalKeys.recentOfProvider],
  });
  return (
    <AlertDialog open onOpenChange={onClose}>
      <AlertDialogContent>
        <AlertDialogHeader>
          <AlertDialogTitle>Delete Signal</AlertDialogTitle>
          <AlertDialogDescription>
            Are you sure you want to delete the {signal.asset} signal? All followers, bookmarkers, and copiers will be
            notified. This action cannot be undone.
          </AlertDialogDescription>
        </AlertDialogHeader>
        <AlertDialogFooter>
          <AlertDialogCancel>Cancel</AlertDialogCancel>
          <AlertDialogAction
            className="bg-sell text-sell-foreground hover:bg-sell/85"
            disabled={remove.isPending}
            onClick={(event) => {
              // Only a signal that is gone closes the question.
              event.preventDefault();
              remove.mutate(undefined, {
                onSuccess: onClose,
                onError: (error) => console.error("Error deleting signal:", error),
              });
            }}
          >
            {remove.isPending ? "Deleting..." : "Delete & Notify"}
          </AlertDialogAction>
        </AlertDialogFooter>
      </AlertDialogContent>
    </AlertDialog>
  );
}
