/*
 * Holds the wizard's state for one user and turns button presses into steps, writes and the final
 * move to another page. The state starts from storage and is stored again after each change, once
 * it is known that the user still has the wizard before them. The role and risk steps move on from
 * the callbacks of their writes, the other steps at once. Finishing writes the choices, drops the
 * stored state and leaves, and a user who had already completed the wizard is sent away.
 */
import { useQuery } from "@tanstack/react-query";
import { useCallback, useEffect, useRef, useState } from "react";
import { useLocaleRouter } from "~/core/locale/navigation";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { forgetReturnPath, keptReturnPath } from "~/core/session/return-path";
import { useRole } from "~/core/session/use-role";
import { finishOnboarding, onboardingCompleted, saveChoices, saveRoleChoice } from "./preferences";
import { forgetSavedState, readSavedState, saveState } from "./saved-state";
import { canContinue, destination, nextStep, type OnboardingState, previousStep } from "./steps";

/** One key for all writes of the wizard: while one is on its way, no other begins. */
const mutationKey = ["onboarding"];

/** The wizard of one user: its state, which outlives the page, and what its buttons do. */
export function useOnboarding(userId: string) {
  const { replace } = useLocaleRouter();
  const { switchRole } = useRole();
  const [state, setState] = useState(() => readSavedState(userId));
  const { data: completed } = useQuery(onboardingCompleted(userId));
  // Completed users count as loading too, which keeps the effect below from storing a state for
  // them, also after the stored one was forgotten.
  const loading = completed === undefined || completed === true;

  // Merges into the latest state, not the one of the render that made the callback, so a choice
  // made while a write is under way isn't lost when the step changes.
  const choose = (choice: Partial<OnboardingState>) => setState((before) => ({ ...before, ...choice }));
  const goTo = (currentStep: OnboardingState["currentStep"]) => choose({ currentStep });

  const saveRole = useSingleMutation({
    mutationKey,
    mutationFn: (choices: OnboardingState) => saveRoleChoice(userId, choices),
    // The role comes from what was sent with the write, since the state may have changed by then.
    // If the write fails, the user stays on the role step.
    onSuccess: (_saved, { selectedRole }) => {
      if (selectedRole) switchRole(selectedRole);
      goTo("interests");
    },
    meta: { changes: ["user_roles", "user_preferences"], failed: "Save failed" },
  });
  const saveRisk = useSingleMutation({
    mutationKey,
    mutationFn: (choices: OnboardingState) => saveChoices(userId, choices),
    onError: (error) => console.error("[onboarding] risk save failed", error),
    // Runs after a failure as well, so a risk that couldn't be saved doesn't hold the user up. The
    // choice is still in the state and goes out again with the final write.
    onSettled: () => goTo("features"),
    meta: { changes: ["user_preferences"] },
  });
  const save = useSingleMutation({
    mutationKey,
    mutationFn: (choices: OnboardingState) => finishOnboarding(userId, choices),
    onSuccess: forgetSavedState,
    meta: { changes: ["user_preferences"], failed: "Could not save" },
  });

  // Two ways lead to `leave`: finishing, and the effect that sees `completed`. The first call
  // wins. A second one would find the return path forgotten and could send a provider to
  // "/dashboard" instead of "/become-a-provider".
  const hasLeft = useRef(false);
  const leave = useCallback(
    (path: string) => {
      if (hasLeft.current) return;
      hasLeft.current = true;
      forgetReturnPath();
      replace(path);
    },
    [replace],
  );
  useEffect(() => {
    if (completed) leave(keptReturnPath() ?? "/dashboard");
  }, [completed, leave]);

  useEffect(() => {
    if (!loading) saveState({ userId, ...state });
  }, [loading, userId, state]);

  const saving = save.isPending;
  // The kept path is read before `leave` runs, because `leave` forgets it.
  const finish = () => save.mutate(state, { onSuccess: () => leave(destination(state, keptReturnPath())) });

  const mainAction = () => {
    if (!canContinue(state) || saving) return;
    if (state.currentStep === "role") saveRole.mutate(state);
    else if (state.currentStep === "risk-preference") saveRisk.mutate(state);
    else if (state.currentStep === "success") finish();
    else goTo(nextStep(state.currentStep));
  };

  return { state, loading, saving, choose, mainAction, finish, goBack: () => goTo(previousStep(state)) };
}
