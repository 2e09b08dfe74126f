/*
 * Shows the wallets that can be paid to, the address and amount for the chosen coin, and the
 * button that leads on to verification. The wallets come from the query in the payment flow, and
 * the chosen coin lives in that flow too, so nothing here keeps it. WalletChoice finds the wallet
 * for the coin and hands it to a render function, which draws Destination unless the payment would
 * be in vain. The only local state is the copied mark of each CopyRow.
 */
import { Check, Copy, TriangleAlert } from "lucide-react";
import type { ReactNode } from "react";
import { coinPrice, cryptoCoinLabels, type PlatformPlan } from "~/account/platform-plans";
import { copyToClipboard } from "~/core/copy-to-clipboard";
import { say } from "~/core/say";
import { useCopied } from "~/core/use-copied";
import { Button } from "~/ui/button";
import { ChoiceBar } from "~/ui/choice-bar";
import { EmptyState } from "~/ui/empty-state";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { SubmitButton } from "~/ui/submit-button";
import type { CryptoWallet, CryptoWallets } from "./crypto-wallets";
import type { Payment } from "./use-payment-flow";

interface SendStepProps {
  payment: Payment;
  plan: PlatformPlan;
  /** What the payment does to a plan that runs. */
  note: ReactNode;
  /**
   * Whether the payment would open nothing. Then no address is shown, but somebody who has already paid can still say
   * so.
   */
  isInVain: boolean;
}

/** Says what to send, and where to. */
export function SendStep({ payment, plan, note, isInVain }: SendStepProps) {
  // The button below depends on flow.paymentId. Without one, savePayment stores a pending payment
  // first; with one, the flow just moves to "verify", so coming back to this step doesn't store a
  // second row. It stays disabled until the chosen coin has a wallet with an address, but not when
  // the payment is in vain.
  const { flow, tell, wallets, isSaving, savePayment } = payment;
  return (
    <>
      {note}
      <QueryView
        query={wallets}
        loading={<Skeleton role="status" aria-label="Loading payment wallets" className="h-64" />}
        failed={{ title: "Couldn't load the payment wallets" }}
        isEmpty={(offered) => Object.keys(offered).length === 0}
        empty={<EmptyState title="No payment wallets configured. Contact support." />}
      >
        {(offered) => (
          <WalletChoice wallets={offered} coin={flow.coin} onChange={(coin) => tell({ type: "coin", coin })}>
            {(wallet, label) => !isInVain && <Destination wallet={wallet} label={label} plan={plan} coin={flow.coin} />}
          </WalletChoice>
        )}
      </QueryView>
      <SubmitButton
        type="button"
        size="xl"
        variant={isInVain ? "outline" : "default"}
        className="h-auto min-h-11 whitespace-normal"
        isBusy={isSaving}
        busyLabel="Saving..."
        disabled={!wallets.data?.[flow.coin]?.address}
        onClick={() => (flow.paymentId ? tell({ type: "moved", step: "verify" }) : savePayment())}
      >
        {flow.paymentId ? "Continue to Verification" : "I've Sent the Payment -- Enter TX Hash"}
      </SubmitButton>
    </>
  );
}

interface WalletChoiceProps {
  wallets: CryptoWallets;
  coin: string;
  onChange: (coin: string) => void;
  /**
   * Called only when the chosen coin has a wallet, so it never has to deal with a missing one.
   */
  children: (wallet: CryptoWallet, label: string) => ReactNode;
}

function WalletChoice({ wallets, coin, onChange, children }: WalletChoiceProps) {
  const wallet = wallets[coin];
  // A coin without a label goes by its key, so a wallet listed under an unknown coin can still be
  // chosen.
  const labelOf = (key: string) => cryptoCoinLabels[key] ?? key;
  return (
    <>
      <div>
        <p className="mb-1.5 text-xs font-medium text-muted-foreground">Pay with</p>
        <ChoiceBar
          name="Pay with"
          value={coin}
          options={Object.keys(wallets).map((key) => [key, labelOf(key)] as const)}
          onChange={onChange}
        />
      </div>
      {wallet && children(wallet, labelOf(coin))}
    </>
  );
}

interface DestinationProps {
  wallet: CryptoWallet;
  label: string;
  plan: PlatformPlan;
  coin: string;
}

/**
 * The keys make React build a new row when the address or the coin changes. Without them a row
 * would keep its copied mark after a switch, and seem to say that the new address or amount is on
 * the clipboard.
 */
const Destination = ({ wallet, label, plan, coin }: DestinationProps) => (
  <>
    <CopyRow
      key={wallet.address}
      title={<>Send to -- {wallet.network}</>}
      text={wallet.address}
      copies={wallet.address}
      name="Copy wallet address"
      copied="Address copied"
    />
    <p className="flex gap-2 rounded-md border border-warning/30 bg-warning/10 p-3 text-xs text-foreground">
      <TriangleAlert aria-hidden className="size-4 shrink-0 text-warning" />
      <span>
        Only send <strong>{label}</strong> on the <strong>{wallet.network}</strong> network. Wrong network = permanent
        loss.
      </span>
    </p>
    <CopyRow
      key={coin}
      title={
        <>
          Send <strong className="text-foreground">exactly</strong>
        </>
      }
      text={coinPrice(plan, coin)}
      copies={plan.cryptoPrice[coin] ?? "0"}
      name="Copy amount"
      copied="Amount copied"
    />
  </>
);

interface CopyRowProps {
  title: ReactNode;
  text: string;
  /**
   * What goes to the clipboard. It can differ from the text on screen: an amount shown as "0.00060
   * BTC" is copied as "0.00060", ready for a wallet's amount field.
   */
  copies: string;
  /**
   * Read out by screen readers, as the button holds only a hidden icon.
   */
  name: string;
  copied: string;
}

/** Says that an address was copied only when it was: coins go to whatever is on the clipboard. */
function CopyRow({ title, text, copies, name, copied }: CopyRowProps) {
  const [isCopied, markCopied] = useCopied();
  const copy = async () => {
    // Returns before markCopied, so the check icon stays away after a failure. Selecting by hand
    // is easy because the text is styled to be selected whole.
    if (!(await copyToClipboard(copies))) return say("error", "Couldn't copy it. Select the text and copy it by hand.");
    markCopied();
    say("success", copied);
  };
  return (
    <div>
      <p className="mb-1.5 text-xs font-medium text-muted-foreground">{title}</p>
      <div className="flex items-center gap-2 rounded-md border bg-muted/40 py-1.5 pr-1.5 pl-3">
        <code className="figure min-w-0 flex-1 text-sm font-semibold break-all text-foreground select-all">{text}</code>
        <Button variant="outline" size="icon" className="shrink-0" aria-label={name} onClick={copy}>
          {isCopied ? <Check aria-hidden className="text-success" /> : <Copy aria-hidden />}
        </Button>
      </div>
    </div>
  );
}
