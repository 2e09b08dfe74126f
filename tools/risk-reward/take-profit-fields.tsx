/*
 * Shows a price field for each slot that is switched on, and a button for the next free one. The
 * parent owns the slots; each edit hands it a complete new list through `onChange`.
 */
import { Plus, X } from "lucide-react";
import { Button } from "~/ui/button";
import { LabelledNumber } from "~/ui/form/labelled-number";
import type { TakeProfitSlot } from "./risk-reward";

/**
 * Matched to the slots by position, so a longer list of slots needs more examples.
 */
const examples = ["1.09200", "1.09500", "1.09800"];

interface TakeProfitFieldsProps {
  slots: TakeProfitSlot[];
  onChange: (slots: TakeProfitSlot[]) => void;
}

/** One target, and up to two more. */
export function TakeProfitFields({ slots, onChange }: TakeProfitFieldsProps) {
  // Copies the list and replaces one slot, keeping the fields that `slot` does not mention.
  const change = (at: number, slot: Partial<TakeProfitSlot>) =>
    onChange(slots.map((old, index) => (index === at ? { ...old, ...slot } : old)));
  // The first slot that is off, or -1 if there is none; the button therefore needs a value above
  // 0. If TP2 is removed while TP3 stays, this is 1 and the button offers TP2 again.
  const free = slots.findIndex(({ isEnabled }) => !isEnabled);
  return (
    <fieldset className="min-w-0 space-y-3">
      <legend className="mb-3 text-sm font-semibold text-foreground">Take Profit Targets</legend>
      {slots.map(({ price, isEnabled }, index) => {
        // Named by position, as in the results, so a field and its card carry the same name even
        // with a gap between them.
        const name = `TP${index + 1}`;
        return (
          isEnabled && (
            <div key={name} className="flex items-start gap-2 [&_input]:border-buy/60">
              <div className="min-w-0 flex-1">
                <LabelledNumber
                  label={`${name} ${index === 0 ? "(Primary)" : "(Optional)"}`}
                  placeholder={`e.g. ${examples[index]}`}
                  value={price}
                  onChange={(text) => change(index, { price: text })}
                />
              </div>
              {index > 0 && (
                <Button
                  variant="ghost"
                  size="icon"
                  aria-label={`Remove ${name}`}
                  onClick={() => change(index, { price: "", isEnabled: false })}
                  className="mt-5 size-9 max-sm:size-11"
                >
                  <X aria-hidden />
                </Button>
              )}
            </div>
          )
        );
      })}
      {free > 0 && (
        <Button variant="outline" size="sm" onClick={() => change(free, { isEnabled: true })}>
          <Plus aria-hidden />
          Add TP{free + 1}
        </Button>
      )}
    </fieldset>
  );
}
