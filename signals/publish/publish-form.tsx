import { useState } from "react";
import { useWatch } from "react-hook-form";
import { say } from "~/core/say";
import { formFieldStyle } from "~/ui/field-style";
import { Input } from "~/ui/input";
import { Foresight } from "../foresight";
import { AdvancedOptions } from "./advanced-options";
import { DirectionChoice } from "./direction-choice";
import { GroupPicker } from "./group-picker";
import { InstrumentField } from "./instrument-field";
import { newSignalRow } from "./new-signal-row";
import { OrderTypePicker } from "./order-type-picker";
import { PriceLevels } from "./price-levels";
import { PublishFooter } from "./publish-footer";
import { dropDraft } from "./signal-draft";
import { Form, FormField } from "./signal-form";
import { blankSignal, firstMessage, type SignalFormInput, signalFormSchema } from "./signal-form-schema";
import { useUnfinishedSignal } from "./unfinished-signal";
import { usePublishSignal } from "./use-publish-signal";

/**
 * Whether the folded options hold choices that can't be changed once the signal is published. Somebody who made them
 * before closing the form might have forgotten them, so the options then begin unfolded.
 */
const holdsSurprise = ({ take_profit_2, take_profit_3, is_premium }: SignalFormInput): boolean =>
  Boolean(take_profit_2 || take_profit_3 || is_premium);

interface PublishFormProps {
  userId: string;
  providerId: string;
  onPublished: () => void;
}

export function PublishForm({ userId, providerId, onPublished }: PublishFormProps) {
  const form = useUnfinishedSignal(userId);
  const [isAdvanced, setAdvanced] = useState(() => holdsSurprise(form.getValues()));
  const publish = usePublishSignal(providerId, () => {
    // Keeps the direction, since whoever has just sold often sells again.
    form.reset(blankSignal(form.getValues("direction")));
    dropDraft();
    onPublished();
  });

  const refuse = () => {
    say("error", firstMessage(form.getValues()));
    setAdvanced(true);
  };

  return (
    <Form
      form={form}
      onSubmit={(signal) => publish.mutate(signal)}
      onRefused={refuse}
      isBusy={publish.isPending}
      className="min-h-0 gap-0"
    >
      {/* The form can't be changed while its signal is being published, since it is emptied afterwards. */}
      <div
        inert={publish.isPending}
        className="grid grid-cols-1 content-start gap-4 overflow-y-auto overscroll-contain px-4 py-4 sm:px-5"
      >
        <DirectionChoice />
        <InstrumentField />
        <OrderTypePicker />
        <PriceLevels />
        <PublishForesight providerId={providerId} />
        <GroupPicker providerId={providerId} />
        <ShortComment />
        <AdvancedOptions isOpen={isAdvanced} onOpenChange={setAdvanced} />
      </div>
      <PublishFooter />
    </Form>
  );
}

function PublishForesight({ providerId }: { providerId: string }) {
  const signal = signalFormSchema.safeParse(useWatch()).data;
  return (
    <Foresight signal={signal ? { ...newSignalRow(signal, providerId), activated_at: null, analysis: null } : null} />
  );
}

/** Edits the same text as the full analysis, for comments of a single line. */
const ShortComment = () => (
  <FormField
    name="analysis"
    render={({ field: { value, ref: _, ...field } }) => (
      <Input
        {...field}
        value={value ?? ""}
        // Without this, Enter would publish the signal.
        onKeyDown={(event) => event.key === "Enter" && event.preventDefault()}
        aria-label="Short comment"
        className={formFieldStyle}
        placeholder="Add a short comment (optional) — use Advanced for full analysis"
      />
    )}
  />
);
