/*
 * Shows a button that opens a dialog for entering a new gateway. The schema describes the four
 * typed values, AddGateway holds the form and the dialog's state, and a valid submit goes through
 * the mutation to addGateway. Two small components inside the form watch single values, to show
 * the coin field and to enable the button.
 */
import { Plus } from "lucide-react";
import { useState } from "react";
import { z } from "zod";
import { filled } from "~/admin/filled";
import { HeaderButton } from "~/admin/header-button";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle, DialogTrigger } from "~/ui/dialog";
import { formOf } from "~/ui/form/form-of";
import { addGateway } from "./gateways";

const { useForm, useValue, Form, TextField, ChoiceField, SubmitButton } = formOf(
  z.object({
    name: filled("Enter a name"),
    gateway_type: z.enum(["fiat", "crypto"]),
    api_key_hint: z.string(),
    supported_cryptos: z.string(),
  }),
);

/** What was typed is still there when the dialog opens again, until it has been added. */
export function AddGateway() {
  // This state and the form live outside the dialog's content, so closing the dialog doesn't
  // discard them.
  const [isOpen, setOpen] = useState(false);
  const form = useForm({ name: "", gateway_type: "fiat", api_key_hint: "", supported_cryptos: "" });
  const add = useSingleMutation({
    mutationKey: ["payment_gateways", "add"],
    mutationFn: addGateway,
    // Runs after a successful insert alone. When adding fails, the dialog stays open with the
    // typed values, ready for another try.
    onSuccess: () => {
      setOpen(false);
      form.reset();
    },
    meta: { changes: ["payment_gateways"], done: "Gateway added", failed: "Failed to add gateway" },
  });
  return (
    <Dialog open={isOpen} onOpenChange={setOpen}>
      <DialogTrigger asChild>
        <HeaderButton icon={Plus}>Add Gateway</HeaderButton>
      </DialogTrigger>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>Add Payment Gateway</DialogTitle>
          <DialogDescription className="sr-only">A new entry in the register of payment processors</DialogDescription>
        </DialogHeader>
        <Form form={form} onSubmit={(gateway) => add.mutate(gateway)} isBusy={add.isPending}>
          <TextField name="name" label="Gateway Name" placeholder="e.g. Stripe" autoComplete="off" />
          <ChoiceField name="gateway_type" label="Type" choices={{ fiat: "Fiat", crypto: "Crypto" }} />
          <TextField
            name="api_key_hint"
            label="API Key (Hint)"
            placeholder="sk_live_..."
            autoComplete="off"
            help="Only the last characters belong here, to tell keys apart. Never enter the key itself."
          />
          <Coins />
          <AddButton />
        </Form>
      </DialogContent>
    </Dialog>
  );
}

/**
 * Text typed here before switching back to fiat does no harm, since addGateway takes coins from
 * crypto gateways alone.
 */
const Coins = () =>
  useValue("gateway_type") === "crypto" && (
    <TextField
      name="supported_cryptos"
      label="Supported Cryptos (comma-separated)"
      placeholder="BTC, ETH, USDC"
      autoComplete="off"
    />
  );

/**
 * useValue is given no form, so this is a component placed inside Form and not an expression in
 * AddGateway. It disables the button for an exactly empty name; other input is left to the schema.
 */
const AddButton = () => (
  <SubmitButton size="lg" className="w-full max-sm:h-11" disabled={useValue("name") === ""}>
    Add Gateway
  </SubmitButton>
);
