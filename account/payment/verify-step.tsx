/*
 * A form around one field, whose text lives in the payment flow and not here. Each keystroke goes
 * to the flow through tell, and submitting calls verifyPayment, which takes the hash, coin and
 * payment id from that same flow. When the lookup fails, a link to support appears below the
 * button.
 */
import { LocaleLink } from "~/core/locale/locale-link";
import { Input } from "~/ui/input";
import { Label } from "~/ui/label";
import { SubmitButton } from "~/ui/submit-button";
import type { Payment } from "./use-payment-flow";

/** Takes the hash of the transfer and has it looked up. */
export function VerifyStep({ payment }: { payment: Payment }) {
  // hasFailed covers only the current selection of a plan, and a transfer that was noted but not
  // yet confirmed doesn't count as failed.
  const { flow, tell, isVerifying, hasFailed, verifyPayment } = payment;
  return (
    <form
      className="flex flex-col gap-4"
      onSubmit={(event) => {
        // Without this the browser would submit the form itself and load the page anew, losing the
        // flow's state.
        event.preventDefault();
        // Ignores a hash of nothing but blanks, and a second submit while a lookup is still
        // running.
        if (flow.hash.trim() && !isVerifying) verifyPayment();
      }}
    >
      <p className="text-xs text-muted-foreground">
        Find your transaction hash (TxID) in your wallet or exchange's transaction history.
      </p>
      <div className="flex flex-col gap-1.5">
        <Label htmlFor="transaction-hash">Transaction Hash / TxID</Label>
        <Input
          id="transaction-hash"
          value={flow.hash}
          onChange={({ target }) => tell({ type: "typed", hash: target.value })}
          placeholder={flow.coin === "BTC" ? "bitcoin txid (64 hex chars)" : "0x... transaction hash"}
          autoComplete="off"
          autoCapitalize="none"
          spellCheck={false}
          className="font-mono"
        />
      </div>
      <SubmitButton
        size="xl"
        className="h-11"
        isBusy={isVerifying}
        busyLabel="Verifying on blockchain..."
        disabled={!flow.hash.trim()}
      >
        Verify Payment
      </SubmitButton>
      {hasFailed && (
        <p className="text-center text-xs text-foreground">
          Is this your transfer?{" "}
          <LocaleLink to="/help" className="brand-link">
            Contact support
          </LocaleLink>
        </p>
      )}
      <p className="text-center text-xs text-balance text-muted-foreground">
        BTC needs 2+ confirmations • ETH needs 3+ • USDT TRC20 needs 20+ (~1 min)
      </p>
    </form>
  );
}
