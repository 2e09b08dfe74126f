import { createFormControl, type UseFormReturn, useForm } from "react-hook-form";
import { readDraft, saveDraft } from "./signal-draft";
import { resolver } from "./signal-form";
import { blankSignal, type SignalFormInput, type SignalFormValues } from "./signal-form-schema";

export type SignalForm = UseFormReturn<SignalFormInput, unknown, SignalFormValues>;
type FormState = ReturnType<typeof createFormControl<SignalFormInput, unknown, SignalFormValues>>;

const draftPause = 300;

let kept: { owner: string; state: FormState } | undefined;

function startForm(owner: string): FormState {
  const state = createFormControl<SignalFormInput, unknown, SignalFormValues>({ defaultValues: blankSignal() });
  for (const [name, value] of Object.entries(readDraft(owner))) state.setValue(name as keyof SignalFormInput, value);
  let pause: ReturnType<typeof setTimeout>;
  state.subscribe({
    formState: { values: true },
    callback: ({ values }) => {
      clearTimeout(pause);
      pause = setTimeout(() => saveDraft(owner, values), draftPause);
    },
  });
  return state;
}

/**
 * The one signal that a user is writing. The frame and the signal manager each have a publish dialog, and both show
 * this form. It is kept when a dialog closes, and its draft is kept when the page closes.
 */
export function useUnfinishedSignal(owner: string): SignalForm {
  if (kept?.owner !== owner) kept = { owner, state: startForm(owner) };
  return useForm({ formControl: kept.state.formControl, resolver, shouldFocusError: false });
}
