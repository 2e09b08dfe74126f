/*
 * Draws the button that opens the payout dialog, and loads the dialog's code separately from the
 * page.
 */
import { Banknote } from "lucide-react";
import { useState } from "react";
import { late, useLate } from "~/core/late";
import { useSettledPage } from "~/core/query/use-settled-page";
import { Button } from "~/ui/button";
import type { EarningsQuery } from "./earnings-reads";

/**
 * `late` is given the component itself, so the named export is picked out of the module.
 */
const dialog = late(() => import("./payout-request-dialog").then((file) => file.PayoutRequestDialog));

export function RequestPayout(props: { userId: string; earnings: EarningsQuery }) {
  const [isOpen, setOpen] = useState(false);
  // Asked for once the page has settled, or at once if the button is pressed earlier. In that case
  // `isOpen` is already true when the dialog arrives, so it appears open.
  const { data: PayoutRequestDialog } = useLate(dialog, useSettledPage() || isOpen);
  return (
    <>
      <Button size="lg" onClick={() => setOpen(true)}>
        <Banknote aria-hidden />
        Request Payout
      </Button>
      {PayoutRequestDialog && <PayoutRequestDialog {...props} open={isOpen} onOpenChange={setOpen} />}
    </>
  );
}
