/*
 * Frames the form that edits a signal. The title is there at once, while the form is fetched by a
 * dynamic import and shown when it has come.
 */
import { late } from "~/core/late";
import { LateForm } from "~/core/late-form";
import { Dialog, DialogContent, DialogHeader, DialogTitle } from "~/ui/dialog";
import type { Signal } from "../signal";
import { directionColor } from "../signal-colors";

/**
 * Made once, outside the component, so that renders share the same late script.
 */
const editForm = late(() => import("./edit-signal-form").then((file) => file.EditSignalForm));

/** Changes a signal that still waits for its entry. */
export function EditSignalDialog({ signal, onClose }: { signal: Signal; onClose: () => void }) {
  // The dialog is open as long as it is mounted, so the parent has to remove it in `onClose`.
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent className="max-w-md">
        <DialogHeader>
          <DialogTitle>
            Edit Signal -- <span className="font-mono">{signal.asset}</span>{" "}
            <span className={directionColor(signal.direction)}>{signal.direction.toUpperCase()}</span>
          </DialogTitle>
        </DialogHeader>
        <LateForm script={editForm}>
          {(EditSignalForm) => <EditSignalForm signal={signal} onClose={onClose} />}
        </LateForm>
      </DialogContent>
    </Dialog>
  );
}
