/*
 * Draws the two-step progress line above a payment and a back button whose label depends on the
 * step.
 */
import { ArrowLeft, Check } from "lucide-react";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";

interface PaymentStepsProps {
  /**
   * "noted" counts as the second step, since the coins are already sent. "success" is left out
   * because the payment tab shows an outcome instead of these steps.
   */
  step: "send" | "verify" | "noted";
  /**
   * The label promises the wallet only from "verify" and the plans otherwise, so the handler must
   * branch in the same way.
   */
  onBack: () => void;
}

/** Where somebody stands between choosing a plan and having it, and the way back. */
export const PaymentSteps = ({ step, onBack }: PaymentStepsProps) => (
  <div className="flex flex-wrap items-center justify-between gap-x-4 gap-y-2">
    <Button variant="ghost" className="-ml-2 px-2" onClick={onBack}>
      <ArrowLeft aria-hidden />
      {step === "verify" ? "Back to wallet" : "Back to plans"}
    </Button>
    <ol className="flex items-center gap-2 text-xs font-semibold">
      <li
        aria-current={step === "send" ? "step" : undefined}
        className={cn("flex items-center gap-1", step === "send" ? "text-foreground" : "text-success")}
      >
        {step === "send" ? "1" : <Check role="img" aria-label="Done:" className="size-3.5" />} Send
      </li>
      <li aria-hidden className="h-px w-6 bg-border" />
      <li
        aria-current={step === "send" ? undefined : "step"}
        className={step === "send" ? "text-muted-foreground" : "text-foreground"}
      >
        2 Verify
      </li>
    </ol>
  </div>
);
