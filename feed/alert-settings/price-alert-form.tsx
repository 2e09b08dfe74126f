import { useMutation } from "@tanstack/react-query";
import { Plus } from "lucide-react";
import { say } from "~/core/say";
import { isOffered, lastPrice } from "~/signals/last-price";
import { formOf } from "~/ui/form/form-of";
import { shortPrice } from "~/ui/format/prices";
import { createPriceAlert } from "./price-alert";
import { type NewPriceAlert, priceAlertSchema } from "./price-alert-schema";

const { useForm, Form, TextField, NumberField, ChoiceField, SubmitButton } = formOf(priceAlertSchema);

class PointlessAlert extends Error {
  constructor(
    readonly field: "asset" | "target_price",
    message: string,
  ) {
    super(message);
  }
}

/** Creates an alert that can come; gives back the price that it starts from, null as long as there is none. */
async function createUseful(userId: string, alert: NewPriceAlert): Promise<number | null> {
  const { asset, direction, target_price: target } = alert;
  const price = await lastPrice(asset);
  if (price === null && !isOffered(asset)) throw new PointlessAlert("asset", `There is no price for ${asset}`);
  if (price !== null && (direction === "above" ? price >= target : price <= target)) {
    throw new PointlessAlert("target_price", `${asset} has reached this already: it is at ${shortPrice(price)}`);
  }
  await createPriceAlert(userId, alert);
  return price;
}

export function PriceAlertForm({ userId }: { userId: string }) {
  const form = useForm({ asset: "", target_price: null, direction: "above" });
  const create = useMutation({
    mutationFn: (alert: NewPriceAlert) => createUseful(userId, alert),
    onError: (error) => {
      if (error instanceof PointlessAlert) form.setError(error.field, error, { shouldFocus: true });
    },
    onSuccess: (price, { asset, direction }) => {
      const description =
        price === null ? `No price of ${asset} comes at the moment. The alert waits for one.` : undefined;
      say("success", "Price alert created", { description });
      form.reset({ asset: "", target_price: null, direction });
    },
    meta: { changes: ["price_alerts"], failed: "Failed to create price alert" },
  });
  const askForRest = () => {
    const { asset, target_price } = form.getValues();
    // An unclear price is no missing one.
    if (!asset.trim() || target_price === null || target_price === 0) say("error", "Fill in all fields");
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
