/*
 * Shows the closing step of the wizard: a large tick, a heading, a short list of what is done and
 * a note on risk. The role alone decides which advice and which role line appear. Nothing is saved
 * or left from here.
 */
import { Check } from "lucide-react";
import { Card } from "~/ui/card";
import { StepHeading } from "~/ui/step-heading";
import type { StepProps } from "./step-props";
import type { WizardRole } from "./steps";

export function SuccessStep({ translate, heading, role }: StepProps & { role: WizardRole | null }) {
  // A role of null counts as not being a provider, so that user reads "Role: Trader" and the
  // advice for followers.
  const isProvider = role === "provider";
  // Each line is also its own React key below, so no two lines may be the same.
  const done = ["Account created", `Role: ${isProvider ? "Provider" : "Trader"}`, "Preferences saved"];
  // Only the title goes through `translate`, with the English words as its default value; the
  // other texts are fixed here.
  return (
    <>
      <div className="mx-auto mb-6 flex size-16 items-center justify-center rounded-lg bg-primary text-primary-foreground shadow-[0_0_48px] shadow-primary/40">
        <Check aria-hidden className="size-8" strokeWidth={2.5} />
      </div>
      <StepHeading ref={heading} title={translate("successTitle", { defaultValue: "You're all set" })}>
        {isProvider
          ? "Finish your provider profile, set your payout wallet, and post your first signal. Your application comes next; the rest follows once it is approved."
          : "Follow a provider, open the awaiting-entry feed, and let alerts come to you."}
      </StepHeading>
      <Card className="mx-auto max-w-sm p-4">
        <ul className="flex flex-col gap-3">
          {done.map((line) => (
            <li key={line} className="flex items-center gap-2.5 text-sm text-foreground">
              <Check aria-hidden className="size-4 text-buy" />
              {line}
            </li>
          ))}
        </ul>
      </Card>
      <p className="mx-auto mt-6 max-w-md text-center text-xs text-balance text-muted-foreground">
        Trading involves risk. Vornacle never guarantees outcomes. Always do your own analysis.
      </p>
    </>
  );
}
