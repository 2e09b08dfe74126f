/*
 * Draws the form in which a provider asks for a payout, with the balance above it and earlier
 * requests below. The form object comes from the caller through `usePayoutForm`, so what is typed
 * lives outside these components. Submitting runs `check`, which hands the draft to `onContinue`
 * only when `payoutFault` finds nothing; nothing is sent from here. A pending request disables the
 * whole fieldset, while a missing verification blocks just the submit button and shows a note that
 * leads to the profile setup.
 */
import { ArrowRight, Clock, ShieldAlert } from "lucide-react";
import { z } from "zod";
import { useLocaleRouter } from "~/core/locale/navigation";
import { say } from "~/core/say";
import { Alert, AlertDescription, AlertTitle } from "~/ui/alert";
import { Button } from "~/ui/button";
import { formFieldStyle } from "~/ui/field-style";
import { FormControl, FormItem, FormLabel, FormMessage } from "~/ui/form/form-kit";
import { formOf } from "~/ui/form/form-of";
import { NumberInput } from "~/ui/form/number-input";
import { type PayoutRequest, pendingOf, plainDollars } from "./earnings";
import {
  type PayoutCoin,
  type PayoutDraft,
  type PayoutLimits,
  payoutCoins,
  payoutFault,
  pendingNote,
} from "./payout-request";
import { PreviousRequests } from "./previous-requests";

/**
 * The limits aren't checked here, since the balance and the minimum can change while somebody types: see `payoutFault`.
 */
const payout = z.object({
  amount: z.number().nullable(),
  crypto_type: z.enum(Object.keys(payoutCoins) as PayoutCoin[]),
  wallet_address: z.string(),
  notes: z.string(),
});

/**
 * The hook and the field components come from one schema, so the field names used below have to be
 * keys of `payout`.
 */
const { useForm, useValue, Form, FormField, TextField, ChoiceField, LongTextField, SubmitButton } = formOf(payout);

/**
 * Exported for the dialog, which has to create the form above the part that is drawn anew at each
 * opening.
 */
export const usePayoutForm = useForm;
/**
 * A null amount stands for an empty field. `payoutFault` counts it as 0, so an untouched form
 * fails on the minimum, not on the type.
 */
export const blankPayout: PayoutDraft = { amount: null, crypto_type: "USDT", wallet_address: "", notes: "" };

interface PayoutFormProps {
  form: ReturnType<typeof useForm>;
  /**
   * Read when the form is submitted, so a balance that changed during typing counts with its
   * latest value.
   */
  limits: PayoutLimits;
  /**
   * When false, the fields stay usable but the button is disabled. `check` doesn't look at this,
   * so the button is what holds an unverified provider back here.
   */
  isVerified: boolean;
  /** The newest first. */
  requests: PayoutRequest[];
  /**
   * Gets a draft that has passed `payoutFault`, with its texts still untrimmed.
   */
  onContinue: (draft: PayoutDraft) => void;
  onClose: () => void;
}

export function PayoutForm({ form, limits, isVerified, requests, onContinue, onClose }: PayoutFormProps) {
  // The button is also disabled when the balance is below the minimum: with a minimum of 10 and 8
  // available, no amount could pass both limits.
  const { minimum, available } = limits;
  // Looks through the full list, not just the five requests drawn below, so an older pending one
  // still blocks the form.
  const isWaiting = pendingOf(requests).length > 0;

  const check = (draft: PayoutDraft) => {
    const fault = payoutFault(draft, limits);
    if (!fault) return onContinue(draft);
    // The message is set on the field at fault and also announced through `say`. Only the first
    // fault is reported, so a second one shows up at the next attempt.
    form.setError(fault.field, { message: fault.message });
    say("error", fault.message);
  };

  return (
    <Form form={form} onSubmit={check} isBusy={false}>
      {!isVerified && <UnverifiedNote onClose={onClose} />}
      <dl className="flex items-baseline justify-between gap-3 rounded-md border bg-card px-3 py-2.5">
        <dt className="text-xs text-muted-foreground">Available Balance</dt>
        <dd className="figure text-xl font-bold text-foreground">{plainDollars(available)}</dd>
      </dl>
      {isWaiting && (
        <Alert role="note" variant="warning">
          <Clock className="size-4" aria-hidden />
          <AlertDescription>{pendingNote}</AlertDescription>
        </Alert>
      )}
      <fieldset disabled={isWaiting} className="flex min-w-0 flex-col gap-4">
        <div className="grid items-start gap-4 sm:grid-cols-2">
          <AmountField minimum={minimum} />
          <ChoiceField name="crypto_type" label="Crypto Type" choices={payoutCoins} />
        </div>
        <WalletField />
        <LongTextField name="notes" label="Notes (optional)" rows={2} placeholder="Any additional notes..." />
        <SubmitButton size="lg" disabled={!isVerified || isWaiting || available < minimum} className="max-sm:h-11">
          Continue
          <ArrowRight aria-hidden />
        </SubmitButton>
      </fieldset>
      {requests.length > 0 && <PreviousRequests requests={requests.slice(0, 5)} />}
    </Form>
  );
}

function UnverifiedNote({ onClose }: { onClose: () => void }) {
  const { push } = useLocaleRouter();
  return (
    <Alert variant="destructive">
      <ShieldAlert className="size-4" aria-hidden />
      <AlertTitle>KYC Verification Required</AlertTitle>
      <AlertDescription>
        <p>
          You must complete KYC verification before requesting a payout. This helps us ensure secure and compliant
          transactions.
        </p>
        <Button
          type="button"
          variant="outline"
          size="sm"
          className="mt-2"
          onClick={() => {
            // The dialog's open state belongs to the caller, so it is closed explicitly and not
            // left to the change of page.
            onClose();
            push("/profile-setup");
          }}
        >
          Complete KYC Verification
        </Button>
      </AlertDescription>
    </Alert>
  );
}

/**
 * `onChange` is taken out of the field's props because `NumberInput` gets it as `onValueChange`;
 * the rest is spread as it is. The minimum appears only as a placeholder here and is enforced on
 * submit.
 */
const AmountField = ({ minimum }: { minimum: number }) => (
  <FormField
    name="amount"
    render={({ field: { onChange, ...field } }) => (
      <FormItem>
        <FormLabel>Amount (USD)</FormLabel>
        <div className="relative">
          <span aria-hidden className="absolute inset-y-0 left-3 flex items-center text-xs text-muted-foreground">
            $
          </span>
          <FormControl>
            <NumberInput
              {...field}
              placeholder={`Minimum $${minimum}`}
              onValueChange={onChange}
              className={`pl-7 ${formFieldStyle}`}
            />
          </FormControl>
        </div>
        <FormMessage />
      </FormItem>
    )}
  />
);

/**
 * Follows the chosen coin, so the placeholder changes with it. It uses the key and not the label:
 * "Your USDT wallet address", without "(TRC20)".
 */
function WalletField() {
  const coin = useValue("crypto_type");
  return (
    <TextField
      name="wallet_address"
      label="Wallet Address"
      placeholder={`Your ${coin} wallet address`}
      autoComplete="off"
      spellCheck={false}
      className="[&_input]:font-mono"
    />
  );
}
