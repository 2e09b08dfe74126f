import { useEffect, useState } from "react";
import { FormProvider } from "react-hook-form";
import { say } from "~/core/say";
import { Input } from "~/ui/input";
import { AdvancedOptions } from "./advanced-options";
import { DirectionChoice } from "./direction-choice";
import { FormField } from "./form-kit";
import { GroupPicker } from "./group-picker";
import { InstrumentField } from "./instrument-field";
import { OrderTypePicker } from "./order-type-picker";
import { PriceLevels } from "./price-levels";
import { PublishFooter } from "./publish-footer";
import { dropDraft } from "./signal-draft";
import { blankSignal, firstMessage } from "./signal-form-schema";
import { useUnfinishedSignal } from "./unfinished-signal";
import { usePublishSignal } from "./use-publish-signal";

interface PublishFormProps {
  userId: string;
  providerId: string;
  onPublished: () => void;
}

export function PublishForm({ userId, providerId, onPublished }: PublishFormProps) {
  const form = useUnfinishedSignal(userId);
  const [isAdvanced, setAdvanced] = useState(false);
  const { setFocus } = form;
  const publish = usePublishSignal(providerId, () => {
    // Whoever sold last often sells again.
    form.reset(blankSignal(form.getValues("direction")));
    dropDraft();
    onPublished();
  });

  // A dialog that opened before the form had arrived has put the focus on its closing button.
  useEffect(() => {
    if (document.activeElement?.closest("[role=dialog]")) setFocus("direction");
  }, [setFocus]);

  const refuse = () => {
    say("error", firstMessage(form.getValues()));
    setAdvanced(true);
  };

  return (
    <FormProvider {...form}>
      <form
        noValidate
        onSubmit={form.handleSubmit((signal) => publish.mutate(signal), refuse)}
        className="flex min-h-0 flex-col"
      >
        {/* Nothing is typed into a signal on its way: once published, the form is emptied. */}
        <div
          inert={publish.isPending}
          className="grid grid-cols-1 content-start gap-4 overflow-y-auto overscroll-contain px-4 py-4 sm:px-5"
        >
          <DirectionChoice />
          <InstrumentField />
          <OrderTypePicker />
          <PriceLevels />
          <GroupPicker providerId={providerId} />
          <FormField
            name="analysis"
            render={({ field: { value, ref: _, ...field } }) => (
              <Input
                {...field}
                value={value ?? ""}
                aria-label="Short comment"
                className="text-ellipsis"
                placeholder="Add a short comment (optional) — use Advanced for full analysis"
              />
            )}
          />
          <AdvancedOptions isOpen={isAdvanced} onOpenChange={setAdvanced} />
        </div>
        <PublishFooter isPublishing={publish.isPending} />
      </form>
    </FormProvider>
  );
}
