/*
 * Leads a provider through a payout request in two steps, the form and then its confirmation,
 * inside one dialog. The outer component owns the form, so typed values survive closing, while the
 * inner one owns the step. Earnings and identity check are joined into one query, and neither step
 * is drawn before both are there. A draft moves from the form into `draft`, which switches to the
 * confirmation; going back clears it, and sending resets the form and closes the dialog.
 */
import { useQuery } from "@tanstack/react-query";
import { useState } from "react";
import { usePlatformSetting } from "~/core/entitlements/platform-settings";
import { LoadingForm, useFormFocus } from "~/core/late-form";
import { together } from "~/core/query/together";
import { Dialog, DialogContent, DialogHeader, DialogTitle } from "~/ui/dialog";
import { QueryView } from "~/ui/query-view";
import { balanceOf } from "./earnings";
import type { EarningsQuery } from "./earnings-reads";
import { identityCheck } from "./identity-check";
import { PayoutConfirmation } from "./payout-confirmation";
import { blankPayout, PayoutForm, usePayoutForm } from "./payout-form";
import { leastPayout, type PayoutDraft } from "./payout-request";

interface PayoutRequestDialogProps {
  userId: string;
  /**
   * The query itself and not its data, so that loading and failure can be shown inside the dialog.
   */
  earnings: EarningsQuery;
  open: boolean;
  onOpenChange: (open: boolean) => void;
}

/** Keep this mounted while it is closed: what was typed then stays until it is sent. */
export function PayoutRequestDialog({ open, onOpenChange, ...props }: PayoutRequestDialogProps) {
  // Created outside `DialogContent`: made inside `PayoutSteps`, it would be lost together with the
  // step at each closing.
  const form = usePayoutForm(blankPayout);
  const close = () => onOpenChange(false);
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent aria-describedby={undefined}>
        <PayoutSteps {...props} form={form} onClose={close} />
      </DialogContent>
    </Dialog>
  );
}

interface PayoutStepsProps extends Pick<PayoutRequestDialogProps, "userId" | "earnings"> {
  form: ReturnType<typeof usePayoutForm>;
  onClose: () => void;
}

/** Drawn anew each time the dialog opens, so that it begins with the form. */
function PayoutSteps({ userId, earnings, form, onClose }: PayoutStepsProps) {
  // Null means the form is shown, a draft means the confirmation. Going back loses nothing, since
  // the fields' values are in `form`.
  const [draft, setDraft] = useState<PayoutDraft | null>(null);
  const known = together({ earnings, identity: useQuery(identityCheck(userId)) });
  // While the setting has no value yet, `leastPayout` gets undefined and answers 10, so there is a
  // usable minimum from the start.
  const minimum = leastPayout(usePlatformSetting("min_payout_threshold").data?.value);
  // The fields don't exist until the data has arrived, so the hook is told when that is the case.
  useFormFocus(known.data !== undefined);
  return (
    <>
      <DialogHeader>
        <DialogTitle>{draft ? "Confirm Payout Request" : "Request Payout"}</DialogTitle>
      </DialogHeader>
      <QueryView
        query={known}
        loading={<LoadingForm label="Loading your balance" />}
        failed={{ title: "Couldn't load your balance" }}
      >
        {({ earnings: { tips, payouts }, identity: isVerified }) => {
          // Worked out at each drawing, so a refetch during the confirmation passes on a new
          // balance too.
          const balance = balanceOf(tips, payouts);
          if (draft) {
            return (
              <PayoutConfirmation
                draft={draft}
                balance={balance}
                minimum={minimum}
                onBack={() => setDraft(null)}
                onSent={() => {
                  // The form outlives the dialog's closing, so without this reset the sent request
                  // would still be filled in at the next opening. The coin is kept: after a BTC
                  // request the form is blank but for BTC.
                  form.reset({ ...blankPayout, crypto_type: draft.crypto_type });
                  onClose();
                }}
              />
            );
          }
          return (
            <PayoutForm
              form={form}
              limits={{ minimum, available: balance.available }}
              isVerified={isVerified}
              requests={payouts}
              onContinue={setDraft}
              onClose={onClose}
            />
          );
        }}
      </QueryView>
    </>
  );
}
