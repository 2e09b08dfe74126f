/*
 * Shows the first step of the wizard: the mark, a heading, three cards on what the service offers
 * and a closing line. It keeps no state and has no buttons; the `heading` ref it is given goes
 * straight on to the heading.
 */
import { BellRing, Eye, ShieldCheck } from "lucide-react";
import { StepHeading } from "~/ui/step-heading";
import type { StepProps } from "./step-props";
import { WelcomePointCard } from "./welcome-point-card";

export function WelcomeStep({ translate, heading }: StepProps) {
  // The image has an empty `alt` because it is decoration, and the heading below already gives the
  // name. Its fixed width and height of 44 keep its place while it loads. The cards stand in one
  // column on narrow screens and in three from `sm` up.
  return (
    <>
      <div className="mx-auto mb-5 flex size-18 items-center justify-center rounded-lg border border-primary/25 bg-primary/10">
        <img src="/vornacle-mark.png" alt="" width={44} height={44} />
      </div>
      <StepHeading ref={heading} title={translate("welcomeTitle", { defaultValue: "Welcome to Vornacle" })}>
        The transparent marketplace for trading signals — verified performance, public losses, zero hidden edits.
      </StepHeading>
      <div className="grid gap-3 sm:grid-cols-3">
        <WelcomePointCard
          icon={ShieldCheck}
          title="Verified performance"
          body="Every signal is tracked from post to close. Wins and losses count the same."
        />
        <WelcomePointCard
          icon={Eye}
          title="Public track record"
          body="No hidden stats. Every provider's full history is visible — including drawdowns."
        />
        <WelcomePointCard
          icon={BellRing}
          title="Real-time alerts"
          body="Push (soon) + in-app alerts when a signal approaches entry (Trader+), triggers, or closes."
        />
      </div>
      <p className="mt-6 text-center text-xs text-muted-foreground">Setup takes under 2 minutes · Free forever</p>
    </>
  );
}
