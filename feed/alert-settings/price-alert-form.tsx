/*
 * Takes a new price alert and stores it for the given user. `priceAlertSchema` supplies the fields
 * and checks them: a form that passes goes to `createPriceAlert`, and one that doesn't goes to
 * `askForRest`.
 */
import { useMutation } from "@tanstack/react-query";
import { Plus } from "lucide-react";
import { say } from "~/core/say";
import { formOf } from "~/ui/form/form-of";
import { createPriceAlert } from "./price-alert";
import { type NewPriceAlert, priceAlertSchema } from "./price-alert-schema";

/**
 * Made once for the module. Components created during a render would be new types each time, and
 * React would remount the fields and lose the focus.
 */
const { useForm, Form, TextField, NumberField, ChoiceField, SubmitButton } = formOf(priceAlertSchema);

export function PriceAlertForm({ userId }: { userId: string }) {
  const form = useForm({ asset: "", target_price: null, direction: "above" });
  const create = useMutation({
    mutationFn: (alert: NewPriceAlert) => createPriceAlert(userId, alert),
    // Keeps the direction that was just submitted, for adding several alerts in a row: after
    // "below" for EUR/USD, asset and price are blank and "below" stays chosen.
    onSuccess: (_, { direction }) => form.reset({ asset: "", target_price: null, direction }),
    meta: { changes: ["price_alerts"], done: "Price alert created", failed: "Failed to create price alert" },
  });
  const askForRest = () => {
    const { asset, target_price } = form.getValues();
    // Only for an empty price. For one that can't be read, the field itself says what is wrong.
    if (!asset.trim() || target_price === null) say("error", "Fill in all fields");
  };

  return (
    <Form form={form} onSubmit={(alert) => create.mutate(alert)} onRefused={askForRest} isBusy={create.isPending}>
      <div className="grid grid-cols-2 items-start gap-3 sm:grid-cols-[minmax(0,1fr)_minmax(0,1fr)_8rem_auto]">
        <TextField name="asset" label="Asset" placeholder="e.g. EUR/USD" autoComplete="off" maxLength={100} />
        <NumberField name="target_price" label="Price" placeholder="1.0850" />
        <ChoiceField name="direction" label="Price direction" choices={{ above: "Above", below: "Below" }} />
        <SubmitButton icon={Plus} size="lg" className="mt-4.5 max-sm:h-11">
          Add alert
        </SubmitButton>
      </div>
    </Form>
  );
}
