import { Button } from "~/ui/button";
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from "~/ui/dialog";
import type { Signal, SignalResult } from "../signal";
import { closeSignal } from "./signal-actions";
import { useSignalAction } from "./use-signal-action";

const results = [
  { value: "win", label: "Win", chosen: "buy" },
  { value: "loss", label: "Loss", chosen: "sell" },
  { value: "break_even", label: "Breakeven", chosen: "default" },
] as const;

interface CloseSignalDialogProps {
  signal: Signal;
  result: SignalResult;
  onResultChange: (result: SignalResult) => void;
  onClose: () => void;
}

export function CloseSignalDialog({ signal, result, onResultChange, onClose }: CloseSignalDialogProps) {
  const close = useSignalAction(signal, closeSignal, {
    done: "Signal closed -- followers notified",
    failed: "Failed to close signal",
  });
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent className="max-w-sm">
        <DialogHeader>
          <DialogTitle>Close Signal</DialogTitle>
          <DialogDescription>
            Select the result for this signal: <strong className="font-mono text-foreground">{signal.asset}</strong>
          </DialogDescription>
        </DialogHeader>
        <fieldset className="grid grid-cols-3 gap-2">
          <legend className="sr-only">Result</legend>
          {results.map(({ value, label, chosen }) => (
            <Button
              key={value}
              size="lg"
              variant={value === result ? chosen : "outline"}
              aria-pressed={value === result}
              onClick={() => onResultChange(value)}
            >
              {label}
            </Button>
          ))}
        </fieldset>
        <DialogFooter>
          <Button variant="outline" onClick={onClose}>
            Cancel
          </Button>
          <Button disabled={close.isPending} onClick={() => close.mutate(result, { onSettled: onClose })}>
            Close Signal
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  );
}
