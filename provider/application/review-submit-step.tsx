/*
 * Renders the end of the application: a summary of the answers, the confirmations to tick, and
 * notes on what follows. The ticks live in the parent, so a card shows `confirmations[name]` and
 * reports a change through `updateConfirmation`. Nothing is submitted from here; the component
 * only reminds the user while a confirmation is still open.
 */
import { CircleCheck } from "lucide-react";
import { ApplicationSummary } from "./application-summary";
import { CheckCard } from "./check-card";
import { NoteBox } from "./note-box";
import { StepTitle } from "./step-title";
import type { ProviderWizardConfirmations, ProviderWizardData } from "./wizard-data";

/**
 * The type of `name` makes a misspelt confirmation fail to compile. The reverse isn't checked: a
 * confirmation added to the type but not to this list gets no card, and its `false` would keep the
 * reminder on screen for good.
 */
const questions: { name: keyof ProviderWizardConfirmations; title: string; text: string }[] = [
  {
    name: "ownsAccount",
    title: "I own the trading account linked above",
    text: "The performance data belongs to me and is not borrowed or purchased.",
  },
  {
    name: "acceptsVerification",
    title: "I understand Vornacle ranks providers based on live performance, not marketing",
    text: "My visibility may change if my performance deteriorates.",
  },
  {
    name: "acceptsTerms",
    title: "I agree to the Provider Terms of Service",
    text: "Including guidelines on content, communication, and payouts.",
  },
];

interface ReviewSubmitStepProps {
  data: ProviderWizardData;
  confirmations: ProviderWizardConfirmations;
  updateConfirmation: (name: keyof ProviderWizardConfirmations, value: boolean) => void;
  /**
   * Only handed on to the summary; nothing else on this step depends on it.
   */
  isMyfxbookEnabled: boolean;
}

export function ReviewSubmitStep({
  data,
  confirmations,
  updateConfirmation,
  isMyfxbookEnabled,
}: ReviewSubmitStepProps) {
  // `name` is split off so that just the title and text are spread on the card. The reminder looks
  // at the values of the whole object: with two ticks and one `false` it shows, and with three
  // ticks `includes(false)` is false, for which React renders nothing.
  return (
    <>
      <span className="mx-auto mb-4 flex size-14 items-center justify-center rounded-full bg-primary/10">
        <CircleCheck aria-hidden className="size-7 text-primary" />
      </span>
      <StepTitle title="Review & Submit">Confirm your details and submit your application.</StepTitle>
      <div className="flex flex-col gap-6">
        <NoteBox title="Your initial status">
          All new providers start as <strong className="font-semibold text-foreground">Provisional Providers</strong>.
          You can monetize immediately and keep 100% of subscription revenue during this phase while building a verified
          track record on Vornacle. For now, nobody can subscribe.
        </NoteBox>
        <ApplicationSummary data={data} isMyfxbookEnabled={isMyfxbookEnabled} />
        <fieldset className="flex flex-col gap-2">
          <legend className="mb-2 text-xs font-medium">Required Confirmations</legend>
          {questions.map(({ name, ...texts }) => (
            <CheckCard
              key={name}
              {...texts}
              isChecked={confirmations[name]}
              onChange={(isTrue) => updateConfirmation(name, isTrue)}
            />
          ))}
        </fieldset>
        <NoteBox title="What happens next?">
          We'll review your application within 24-48 hours. You'll receive an email once approved.
        </NoteBox>
        {Object.values(confirmations).includes(false) && (
          <p className="text-center text-xs text-muted-foreground">
            Please confirm all items above to submit your application.
          </p>
        )}
      </div>
    </>
  );
}
