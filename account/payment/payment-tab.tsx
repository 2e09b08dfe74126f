/*
 * Leads a payer from choosing a plan to a confirmed or rejected payment. The state lives in the
 * `payment` object handed in: `flow` says how far the payer has come, and `stored` is the saved
 * payment, whose status can end the process by itself. The tab picks a view from both, and the
 * views send events back through `tell`. After a success, the flow is cleared first and the parent
 * is told second.
 */
import { CircleCheck, CircleX, type LucideIcon } from "lucide-react";
import type { ReactNode } from "react";
import { paymentStatusNote } from "~/account/overview/payment-words";
import { opensNothing } from "~/account/plan-term";
import { coinPrice, paidPlans } from "~/account/platform-plans";
import type { Membership } from "~/account/subscription/membership";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { useLostFocus } from "~/ui/use-lost-focus";
import { NotedTransfer } from "./noted-transfer";
import { PaymentSteps } from "./payment-steps";
import { RunningPlanNote } from "./running-plan-note";
import { SendStep } from "./send-step";
import type { Payment } from "./use-payment-flow";
import { VerifyStep } from "./verify-step";

interface PaymentTabProps {
  /**
   * Owned by the parent and passed on whole to the step views, so they all work on the same flow.
   */
  payment: Payment;
  /** What the payer has now. */
  membership: Membership | undefined;
  /**
   * Called only from the success view; leaving a rejected payment leads back to the plans within
   * this tab.
   */
  onDone: () => void;
}

/** Pays for a plan: choose it, send the coins, have the transfer looked up. */
export function PaymentTab({ payment, membership, onDone }: PaymentTabProps) {
  const { flow, tell, stored, selectPlanForPayment } = payment;
  const status = stored?.status;
  // Undefined while nothing is selected, and also for a name that isn't among the paid plans. Both
  // cases show the choice of plans.
  const plan = paidPlans.find(({ name }) => name === flow.plan);
  // Selecting null resets step, hash and payment id but keeps the coin. It also raises the round,
  // so an answer still on its way for the abandoned payment is ignored.
  const leave = () => tell({ type: "selected", plan: null });
  // The text changes whenever plan, step or stored status does, for example from "Pro send
  // undefined" to "Pro verify undefined", which is when the view below may be swapped. The
  // `tabIndex` of -1 lets the wrapper take focus from code without becoming a tab stop.
  const view = useLostFocus<HTMLDivElement>(`${flow.plan} ${flow.step} ${status}`);
  // The order matters. A stored "confirmed" or "rejected" wins over the step, so a payer who waits
  // on "noted" gets the outcome as soon as the status arrives. Once "success" is ruled out, the
  // step is one of the three that `PaymentSteps` accepts. While the membership is unknown,
  // `isInVain` stays false, so the payer isn't told that a plan opens nothing before that can be
  // judged.
  return (
    <div ref={view} tabIndex={-1} className="mx-auto w-full max-w-xl outline-hidden">
      {!plan ? (
        <PlanChoice onSelect={selectPlanForPayment} />
      ) : flow.step === "success" || status === "confirmed" ? (
        <Outcome
          icon={CircleCheck}
          color="text-success"
          title="Payment Verified!"
          text={
            stored?.kept_plan
              ? `Your ${stored.kept_plan} plan goes on, and support returns the ${plan.price}.`
              : `Your ${plan.name} subscription is now active.`
          }
          action="Go to Overview"
          onAction={() => {
            // Without this, the finished payment would stay in the flow, and coming back to the
            // tab would show the success again instead of the plans.
            leave();
            onDone();
          }}
        />
      ) : status === "rejected" ? (
        <Outcome
          icon={CircleX}
          color="text-sell"
          title="Payment Rejected"
          text={paymentStatusNote(status, stored?.rejection_reason)}
          action="Back to plans"
          onAction={leave}
        />
      ) : (
        <Card className="flex flex-col gap-4 p-4 sm:p-5">
          <PaymentSteps
            step={flow.step}
            onBack={() => (flow.step === "verify" ? tell({ type: "moved", step: "send" }) : leave())}
          />
          <dl className="flex flex-col gap-1.5 rounded-md bg-muted/50 p-3 text-xs">
            <Line name="Plan">{plan.name}</Line>
            <Line name="Amount">
              <span className="figure text-base font-bold">{coinPrice(plan, flow.coin)}</span>
            </Line>
          </dl>
          {flow.step === "send" && (
            <SendStep
              payment={payment}
              plan={plan}
              note={<RunningPlanNote plan={plan} membership={membership} />}
              isInVain={membership !== undefined && opensNothing(plan.name, membership)}
            />
          )}
          {flow.step === "verify" && <VerifyStep payment={payment} />}
          {flow.step === "noted" && <NotedTransfer payment={payment} />}
        </Card>
      )}
    </div>
  );
}

/**
 * A `div` may group a term with its value inside a `dl`, so the pair can be laid out as a row
 * without losing its meaning.
 */
const Line = ({ name, children }: { name: string; children: ReactNode }) => (
  <div className="flex items-center justify-between gap-3">
    <dt className="text-muted-foreground">{name}</dt>
    <dd className="font-semibold text-foreground">{children}</dd>
  </div>
);

/**
 * Passes on the plan's name, which is also what the tab looks the plan up by. The names must
 * therefore be unique, and they serve as keys too.
 */
const PlanChoice = ({ onSelect }: { onSelect: (plan: string) => void }) => (
  <>
    <h2 className="mb-3 text-sm font-semibold text-foreground">Select a plan to pay with crypto</h2>
    <ul className="flex flex-col gap-2">
      {paidPlans.map(({ name, icon: Icon, popular, description, price, period }) => (
        <li key={name}>
          <button
            type="button"
            onClick={() => onSelect(name)}
            className="flex w-full items-center gap-3 rounded-lg border bg-card p-3 text-left outline-hidden transition-colors hover:border-primary/40 focus-visible:ring-2 focus-visible:ring-ring sm:p-4"
          >
            <span aria-hidden className="flex size-9 shrink-0 items-center justify-center rounded-lg brand-tint">
              <Icon className="size-4" />
            </span>
            <span className="min-w-0 flex-1">
              <span className="flex items-center gap-2 text-sm font-semibold text-foreground">
                {name}
                {popular && <Badge variant="premium">POPULAR</Badge>}
              </span>
              <span className="mt-0.5 block text-xs text-muted-foreground">{description}</span>
            </span>
            <span className="text-right">
              <span className="figure text-lg font-bold text-foreground">{price}</span>
              <span className="text-xs text-muted-foreground">{period}</span>
            </span>
          </button>
        </li>
      ))}
    </ul>
  </>
);

interface OutcomeProps {
  icon: LucideIcon;
  color: string;
  title: string;
  /**
   * May be null, as the sentence for a payment status can be; the paragraph is then empty.
   */
  text: ReactNode;
  action: string;
  onAction: () => void;
}

/**
 * Shared by success and rejection, which differ only in what is passed in. The `status` role lets
 * screen readers announce the result, and the icon is hidden from them because the title already
 * says it.
 */
const Outcome = ({ icon: Icon, color, title, text, action, onAction }: OutcomeProps) => (
  <Card role="status" className="flex flex-col items-center gap-3 p-8 text-center">
    <Icon aria-hidden className={cn("size-12", color)} />
    <h2 className="text-lg font-semibold text-foreground">{title}</h2>
    <p className="text-sm text-muted-foreground">{text}</p>
    <Button size="lg" className="mt-2" onClick={onAction}>
      {action}
    </Button>
  </Card>
);
