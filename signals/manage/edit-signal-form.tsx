/*
 * Edits the levels of a waiting signal and shows beforehand what the backend would say to them.
 * The form starts from the signal's levels, and both the submit and the preview compare the input
 * with these, so that only differences are sent. Expiring the signal is an action of its own
 * beside the form.
 */
import { useWatch } from "react-hook-form";
import { say } from "~/core/say";
import { Button } from "~/ui/button";
import { DialogDescription, DialogFooter } from "~/ui/dialog";
import { formOf } from "~/ui/form/form-of";
import { Foresight } from "../foresight";
import type { Signal } from "../signal";
import { editSchema } from "./edit-schema";
import { levelChanges, levelsOf } from "./level-changes";
import { expireSignal, modifySignal } from "./signal-actions";
import { useSignalAction } from "./use-signal-action";

/**
 * Built once for the schema. Made inside the component, these would be new component types on each
 * render, and the inputs would lose their state.
 */
const { useForm, Form, NumberField, SubmitButton } = formOf(editSchema);

export function EditSignalForm({ signal, onClose }: { signal: Signal; onClose: () => void }) {
  // Direction and order type have no field here, but the schema needs them to judge how the levels
  // must lie.
  const form = useForm({ ...levelsOf(signal), direction: signal.direction, order_type: signal.order_type });
  const modify = useSignalAction(signal, modifySignal, {
    done: "Signal updated -- followers have been notified",
    failed: "Failed to update signal",
  });
  // Its button doesn't submit the form, so typed levels are neither checked nor saved when the
  // signal is expired.
  const expire = useSignalAction(signal, expireSignal, {
    done: "Signal manually expired -- followers notified",
    failed: "Failed to expire signal",
    reason: "instead",
  });

  return (
    <Form
      form={form}
      onSubmit={(levels) => {
        // If the stop loss was 1.095 and 1.094 is typed, this is only { stop_loss: 1.094 }.
        const changes = levelChanges(levelsOf(signal), levels);
        // Stops here, so that no empty update is sent. The dialog stays open.
        if (Object.keys(changes).length === 0) say("error", "No changes to save");
        else modify.mutate(changes, { onSuccess: onClose });
      }}
      isBusy={modify.isPending}
    >
      <div className="grid grid-cols-2 items-start gap-3">
        <NumberField id="edit-entry-price" name="entry_price" label="Entry Price" className="col-span-2" />
        <NumberField id="edit-stop-loss" name="stop_loss" label="Stop Loss" />
        <NumberField id="edit-tp1" name="take_profit_1" label="Take Profit 1" />
        <NumberField id="edit-tp2" name="take_profit_2" label="Take Profit 2" />
        <NumberField id="edit-tp3" name="take_profit_3" label="Take Profit 3" />
      </div>
      <EditForesight signal={signal} />
      <div className="border-t pt-3">
        <h3 className="mb-2 text-10 font-semibold tracking-wider text-muted-foreground uppercase">
          Update Signal Status
        </h3>
        <div className="flex items-center justify-between gap-3 rounded-md border px-3 py-2">
          <div>
            <p className="text-xs font-medium">Mark as Expired</p>
            <p className="text-xs text-muted-foreground">Cancel this pending signal manually</p>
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
        <SubmitButton busyLabel="Saving...">Save & Notify</SubmitButton>
      </DialogFooter>
    </Form>
  );
}

/**
 * A component of its own, so that watching the fields renders only this part again with each key.
 * It has to stay inside the form, whose context `useWatch` reads.
 */
function EditForesight({ signal }: { signal: Signal }) {
  // Undefined while the levels break the schema, so the backend isn't asked about those.
  const levels = editSchema.safeParse(useWatch()).data;
  const isChanged = levels && Object.keys(levelChanges(levelsOf(signal), levels)).length > 0;
  // The typed levels come last and so replace the stored ones; null asks for nothing.
  return <Foresight signal={isChanged ? { ...signal, ...levels } : null} />;
}
