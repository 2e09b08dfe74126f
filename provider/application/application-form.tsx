/*
 * Frames the current step of the application with header, progress, questions and footer, all
 * inside one form element. The wizard object passed in holds the state and the rules; this code
 * only reads it and calls goBack and proceed. Each press on the main button submits the form,
 * which runs proceed and then looks for a field marked as invalid. StepScreen picks the questions
 * that belong to the step.
 */
import { ArrowRight } from "lucide-react";
import { useRef } from "react";
import { flushSync } from "react-dom";
import { SubmitButton } from "~/ui/submit-button";
import { MonetizationStep } from "./monetization-step";
import { PerformanceVerificationStep } from "./performance-verification-step";
import { ProviderIdentityStep } from "./provider-identity-step";
import { ReviewSubmitStep } from "./review-submit-step";
import { StepDots } from "./step-dots";
import { StepProgress } from "./step-progress";
import { StrategyDisclosureStep } from "./strategy-disclosure-step";
import { TradingProfileStep } from "./trading-profile-step";
import type { ProviderWizard } from "./use-provider-wizard";
import { WizardFooter } from "./wizard-footer";
import { WizardHeader } from "./wizard-header";

/** The questions, step by step. */
export function ApplicationForm({ wizard }: { wizard: ProviderWizard }) {
  const { steps, step, confirmations, isSubmitting, goBack, proceed } = wizard;
  const form = useRef<HTMLFormElement>(null);
  // Step ids count from 1, so with six steps the one with id 6 is the last. Only there does the
  // button submit the application, and it stays disabled as long as one of the confirmations is
  // false.
  const isLast = step.id === steps.length;

  return (
    <form
      ref={form}
      noValidate
      className="flex flex-1 flex-col"
      onSubmit={(event) => {
        // Without this the browser would send the form itself and reload the page, losing the
        // answers held in memory.
        event.preventDefault();
        // Draws the errors at once, so that the first wrong field can take the focus.
        flushSync(proceed);
        // Finds the first match in document order, which is the topmost wrong field. It relies on
        // the controls carrying aria-invalid, as AnswerField provides it. If nothing is marked,
        // the focus stays where it is.
        form.current?.querySelector<HTMLElement>("[aria-invalid=true]")?.focus();
      }}
    >
      <WizardHeader>
        <span className="text-xs text-muted-foreground">
          Step {step.id} of {steps.length}
        </span>
      </WizardHeader>
      {step.id === 1 && (
        <p className="mx-auto w-full max-w-2xl px-4 pt-5 text-sm text-muted-foreground">
          Apply below to verify your performance and start monetizing.
        </p>
      )}
      <StepProgress label={step.label} place={step.id} count={steps.length} unit="% complete">
        <StepDots steps={steps} current={step} />
      </StepProgress>
      <div className="mx-auto w-full max-w-2xl flex-1 px-4 py-8">
        <StepScreen wizard={wizard} />
      </div>
      <WizardFooter onBack={goBack} isBackDisabled={isSubmitting}>
        <SubmitButton
          size="xl"
          isBusy={isSubmitting}
          busyLabel="Submitting..."
          disabled={isLast && Object.values(confirmations).includes(false)}
        >
          {isLast ? "Submit for Verification" : "Continue"}
          {!isLast && <ArrowRight aria-hidden />}
        </SubmitButton>
      </WizardFooter>
    </form>
  );
}

/**
 * Chooses by key and not by number, so steps can be reordered without touching this. A new step
 * needs a case here, as there is no default. Every screen receives the whole wizard as props and
 * takes what it needs.
 */
function StepScreen({ wizard }: { wizard: ProviderWizard }) {
  switch (wizard.step.key) {
    case "identity":
      return <ProviderIdentityStep {...wizard} />;
    case "profile":
      return <TradingProfileStep {...wizard} />;
    case "verification":
      return <PerformanceVerificationStep {...wizard} />;
    case "strategy":
      return <StrategyDisclosureStep {...wizard} />;
    case "monetization":
      return <MonetizationStep {...wizard} />;
    case "review":
      return <ReviewSubmitStep {...wizard} />;
  }
}
