import { type SubmitEvent, useState } from "react";
import { say } from "~/core/say";
import { Button } from "~/ui/button";
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from "~/ui/dialog";
import { signalKeys } from "../keys";
import type { Signal } from "../signal";
import { directionColor } from "../signal-colors";
import { type LevelColumn, levelChanges, levelProblems, levelsOf } from "./level-changes";
import { LevelField } from "./level-field";
import { expireSignal, modifySignal } from "./signal-actions";
import { useSignalAction } from "./use-signal-action";

/** Changes a signal that still waits for its entry. */
export function EditSignalDialog({ signal, onClose }: { signal: Signal; onClose: () => void }) {
  const [levels, setLevels] = useState(() => levelsOf(signal));
  const [problems, setProblems] = useState<ReturnType<typeof levelProblems>>({});
  const modify = useSignalAction(signal, modifySignal, {
    done: "Signal updated -- followers have been notified",
    failed: "Failed to update signal",
    lists: [signalKeys.recentOfProvider, signalKeys.signals],
  });
  const expire = useSignalAction(signal, expireSignal, {
    done: "Signal manually expired -- followers notified",
    failed: "Failed to expire signal",
    reason: "instead",
    lists: [signalKeys.recentOfProvider, signalKeys.signals],
  });

  const save = (event: SubmitEvent) => {
    event.preventDefault();
    const found = levelProblems(levels);
    setProblems(found);
    if (Object.keys(found).length > 0) return;
    const changes = levelChanges(levelsOf(signal), levels);
    if (Object.keys(changes).length === 0) say("error", "No changes to save");
    else modify.mutate(changes, { onSuccess: onClose });
  };

  const field = (column: LevelColumn, id: string) => (
    <LevelField
      id={id}
      column={column}
      value={levels[column]}
      problem={problems[column]}
      onValueChange={(level) => setLevels((before) => ({ ...before, [column]: level }))}
    />
  );

  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent className="max-w-md">
        <DialogHeader>
          <DialogTitle>
            Edit Signal -- <span className="font-mono">{signal.asset}</span>{" "}
            <span className={directionColor(signal.direction)}>{signal.direction.toUpperCase()}</span>
          </DialogTitle>
        </DialogHeader>
        <form noValidate onSubmit={save} className="flex flex-col gap-4">
          <div className="grid grid-cols-2 gap-3">
            <div className="col-span-2">{field("entry_price", "edit-entry-price")}</div>
            {field("stop_loss", "edit-stop-loss")}
            {field("take_profit_1", "edit-tp1")}
            {field("take_profit_2", "edit-tp2")}
            {field("take_profit_3", "edit-tp3")}
          </div>
          <div className="border-t pt-3">
            <h3 className="mb-2 text-10 font-semibold tracking-wider text-muted-foreground uppercase">
              Update Signal Status
            </h3>
            <div className="flex items-center justify-between gap-3 rounded-md border px-3 py-2">
              <div>
                <p className="text-xs font-medium">Mark as Expired</p>
                <p className="text-11 text-muted-foreground">Cancel this pending signal manually</p>
              </div>
              <Button
                type="button"
                variant="outline"
                size="sm"
                className="min-w-16"
                disabled={expire.isPending}
                onClick={() => expire.mutate(undefined, { onSuccess: onClose })}
              >
                {expire.isPending ? "..." : "Expire"}
              </Button>
            </div>
          </div>
          <DialogDescription className="text-balance">
            Followers, bookmarkers, and copiers will be notified of these changes.
          </DialogDescription>
          <DialogFooter>
            <Button type="button" variant="outline" onClick={onClose}>
              Cancel
            </Button>
            <Button type="submit" disabled={modify.isPending}>
              {modify.isPending ? "Saving..." : "Save & Notify"}
            </Button>
          </DialogFooter>
        </form>
      </DialogContent>
    </Dialog>
  );
}
