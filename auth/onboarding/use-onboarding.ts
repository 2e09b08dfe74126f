import { useIsMutating, useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import { useEffect, useState } from "react";
import { useLocaleRouter } from "~/core/locale/navigation";
import { useRole } from "~/core/session/use-role";
import { finishOnboarding, onboardingCompleted, saveMarketsAndRisk, saveRoleChoice } from "./preferences";
import { forgetSavedState, readSavedState, saveState } from "./saved-state";
import { canContinue, destination, nextStep, type OnboardingState, previousStep } from "./steps";

const writes = { mutationKey: ["onboarding"] };

/** The wizard of one user: its state, which outlives the page, and what its buttons do. */
export function useOnboarding(userId: string) {
  const { replace } = useLocaleRouter();
  const { takeUpRole } = useRole();
  const queries = useQueryClient();
  const [state, setState] = useState(() => readSavedState(userId));
  const { data: completed } = useQuery(onboardingCompleted(userId));
  const loading = completed !== false;
  const saving = useIsMutating(writes) > 0;

  const choose = (choice: Partial<OnboardingState>) => setState((before) => ({ ...before, ...choice }));
  const goTo = (currentStep: OnboardingState["currentStep"]) => choose({ currentStep });

  const saveRole = useMutation({
    ...writes,
    mutationFn: (choices: OnboardingState) => saveRoleChoice(userId, choices),
    onSuccess: (_saved, { selectedRole }) => {
      if (selectedRole) takeUpRole(selectedRole);
      goTo("interests");
    },
    meta: { failed: "Save failed" },
  });
  const saveRisk = useMutation({
    ...writes,
    mutationFn: (choices: OnboardingState) => saveMarketsAndRisk(userId, choices),
    onError: (error) => console.error("[onboarding] risk save failed", error),
    onSettled: () => goTo("features"),
  });
  const save = useMutation({
    ...writes,
    mutationFn: () => finishOnboarding(userId),
    onSuccess: forgetSavedState,
    meta: { failed: "Could not save" },
  });

  useEffect(() => {
    if (completed) replace("/dashboard");
  }, [completed, replace]);

  useEffect(() => {
    if (!loading) saveState({ userId, ...state });
  }, [loading, userId, state]);

  const finish = () => save.mutate(undefined, { onSuccess: () => replace(destination(state.selectedRole)) });

  const mainAction = () => {
    // Asked of the cache itself: a second key press can come before the page has been drawn with `saving`.
    if (!canContinue(state) || queries.isMutating(writes) > 0) return;
    if (state.currentStep === "role") saveRole.mutate(state);
    else if (state.currentStep === "risk-preference") saveRisk.mutate(state);
    else if (state.currentStep === "success") finish();
    else goTo(nextStep(state.currentStep));
  };

  return { state, loading, saving, choose, mainAction, finish, goBack: () => goTo(previousStep(state)) };
}
