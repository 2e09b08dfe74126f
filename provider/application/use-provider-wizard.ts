/*
 * Holds the state of the application wizard and decides where its buttons lead. The snapshot, with
 * phase, place, answers and confirmations, is saved on each change, while errors live only as long
 * as the page. The list of steps depends on a backend setting, so the current step is worked out
 * anew on each render from the kept number. Going on checks the answers first, then moves or
 * submits, and a successful submission drops the snapshot.
 */
import { useQuery } from "@tanstack/react-query";
import { useEffect, useState } from "react";
import { logActivation } from "~/core/analytics";
import { isRefusedName } from "~/core/backend/rows";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { myfxbookSetting } from "./application-reads";
import { submitProviderApplication } from "./submit-provider-application";
import { firstFailure } from "./validate-application-step";
import type { ProviderWizardConfirmations, ProviderWizardData, StepErrors, StepProps } from "./wizard-data";
import { dropSnapshot, type ProviderWizardSnapshot, readSnapshot, saveSnapshot } from "./wizard-snapshot";
import { stepAt, wizardSteps } from "./wizard-steps";

export type ProviderWizard = ReturnType<typeof useProviderWizard>;

/**
 * One user's application as far as it is filled in, which is kept when the page closes, and what the buttons do with
 * it.
 */
export function useProviderWizard(user: { id: string; email?: string }, onComplete: () => void) {
  // Given as a function, so the snapshot is read on the first render only. Another user needs a
  // new mount.
  const [state, setState] = useState(() => readSnapshot(user));
  const [errors, setErrors] = useState<StepErrors>({});
  const setting = useQuery(myfxbookSetting);
  useEffect(() => saveSnapshot(state), [state]);

  // The longer list of steps applies until the setting is known. After that only an explicit
  // `true` keeps it, so a failed query counts as switched off.
  const isMyfxbookEnabled = setting.isPending || setting.data?.is_enabled === true;
  const steps = wizardSteps(isMyfxbookEnabled);
  // The kept number may be too high for a shorter list: 6 of 5 leads to step 5. Use `step.id` from
  // here on, not `state.currentStep`.
  const step = stepAt(steps, state.currentStep);
  const isLast = step.id === steps.length;

  const change = (changes: Partial<ProviderWizardSnapshot>) => setState((before) => ({ ...before, ...changes }));

  const submit = useSingleMutation({
    mutationKey: ["submit-provider-application"],
    mutationFn: (data: ProviderWizardData) => submitProviderApplication(user.id, data),
    onSuccess: () => {
      logActivation("provider_application_submitted", { user_id: user.id });
      dropSnapshot();
      onComplete();
    },
    onError: (error) => {
      console.error("Error submitting application:", error);
      // Only a refused name belongs to a field. Other errors leave the user on the same step.
      if (!isRefusedName(error)) return;
      setErrors({ displayName: error.message });
      change({ currentStep: 1 });
    },
    meta: {
      changes: ["provider_applications"],
      done: "Application submitted! We'll review it within 24-48 hours.",
      failed: "Failed to submit application",
    },
  });

  const updateData: StepProps<keyof ProviderWizardData>["updateData"] = (field, value) => {
    setState((before) => ({ ...before, data: { ...before.data, [field]: value } }));
    // Clears the message of the edited field alone; the others stay until the next check.
    setErrors(({ [field]: _, ...others }) => others);
  };
  const updateConfirmation = (name: keyof ProviderWizardConfirmations, value: boolean) =>
    setState((before) => ({ ...before, confirmations: { ...before.confirmations, [name]: value } }));

  const goBack = () => change(step.id > 1 ? { currentStep: step.id - 1 } : { phase: "intro" });

  const proceed = () => {
    // The last button checks all steps: a user who comes back may stand behind steps that were never filled in.
    const failure = firstFailure(isLast ? steps : [step], state.data, state.confirmations);
    setErrors(failure?.errors ?? {});
    // On the last step this can lead back, for example from 5 to 2; elsewhere it stays on the
    // current step.
    if (failure) change({ currentStep: failure.step.id });
    else if (isLast) submit.mutate(state.data);
    else change({ currentStep: step.id + 1 });
  };

  return {
    ...state,
    steps,
    step,
    errors,
    isMyfxbookEnabled,
    isSubmitting: submit.isPending,
    showSlide: (introStep: number) => change({ introStep }),
    start: () => change({ phase: "application" }),
    updateData,
    updateConfirmation,
    goBack,
    proceed,
  };
}
