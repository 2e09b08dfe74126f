/*
 * Lets a provider say how a signal ended and closes it with that result. The marked button is the
 * one pressed here, else the result the market price yields, else the one chosen in the last
 * dialog. The closing terms are read again while the dialog is open, so the mark can move until a
 * button is pressed.
 */
import { useState } from "react";
import { Button } from "~/ui/button";
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from "~/ui/dialog";
import type { Signal, SignalResult } from "../signal";
import { useClosingTerms } from "./closing-terms";
import { closeSignal } from "./signal-actions";
import { useSignalAction } from "./use-signal-action";

/**
 * `as const` keeps the values as literals, so that they fit the result type and the button
 * variants.
 */
const results = [
  { value: "win", label: "Win", look: "buy" },
  { value: "loss", label: "Loss", look: "sell" },
  { value: "break_even", label: "Breakeven", look: "default" },
] as const;

interface CloseSignalDialogProps {
  signal: Signal;
  /** The result chosen in the last dialog. It is suggested only when no market price tells how the signal ends. */
  result: SignalResult;
  /**
   * Called when a result is pressed, not when the suggested one is accepted as it stands.
   */
  onResultChange: (result: SignalResult) => void;
  /**
   * Called on cancelling or dismissing, and once the closing has settled, even if it failed.
   */
  onClose: () => void;
}

export function CloseSignalDialog({ signal, result, onResultChange, onClose }: CloseSignalDialogProps) {
  const close = useSignalAction(signal, closeSignal, {
    done: "Signal closed -- followers notified",
    failed: "Failed to close signal",
  });
  const terms = useClosingTerms(signal);
  // Stays undefined until a press. If the last dialog ended with "win" and the terms now say
  // "loss", "loss" is marked; after a press on Breakeven, new terms no longer change the mark.
  const [picked, setPicked] = useState<SignalResult>();
  const chosen = picked ?? terms.result ?? result;
  const choose = (value: SignalResult) => {
    setPicked(value);
    onResultChange(value);
  };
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
          {results.map(({ value, label, look }) => (
            <Button
              key={value}
              size="lg"
              variant={value === chosen ? look : "outline"}
              aria-pressed={value === chosen}
              onClick={() => choose(value)}
            >
              {label}
            </Button>
          ))}
        </fieldset>
        <p aria-live="polite" className="min-h-8 text-xs text-muted-foreground">
          {terms.text}
        </p>
        <DialogFooter>
          <Button variant="outline" onClick={onClose}>
            Cancel
          </Button>
          <Button disabled={close.isPending} onClick={() => close.mutate(chosen, { onSettled: onClose })}>
            Close Signal
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  );
}
