import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { oneOrNone, savedRow } from "~/core/backend/rows";
import { rightNow } from "~/ui/clock";
import type { OnboardingState } from "./steps";

async function readCompleted(userId: string): Promise<boolean> {
  const preferences = getBackendClient().from("user_preferences");
  const row = await oneOrNone(preferences.select("onboarding_completed").eq("user_id", userId).maybeSingle());
  return row?.onboarding_completed === true;
}

/**
 * Whether the user has been through the wizard. Asked anew at each visit. Who can't be looked up, which is null, gets the
 * wizard until they can.
 */
export const onboardingCompleted = (userId: string) =>
  queryOptions({
    queryKey: ["onboarding-completed", userId],
    // Only what held before the first step counts: the last one would lead away to the wrong page.
    meta: { shows: [] },
    queryFn: () =>
      readCompleted(userId).catch((error) => {
        console.error("[onboarding] preflight failed", error);
        return null;
      }),
    refetchInterval: ({ state }) => state.data === null && 5000,
    gcTime: 0,
  });

/**
 * Every write carries all choices made so far, so that one lost request loses none of them. A question without an
 * answer is left out: what is stored may not have been readable.
 */
export function madeChoices({ selectedRole, selectedInterests, selectedRisk }: OnboardingState) {
  const isProvider = selectedRole === "provider";
  return {
    ...(selectedRole && { primary_goal: isProvider ? "provide" : "follow" }),
    ...(selectedInterests.length > 0 && { interests: selectedInterests }),
    // Providers are not asked. Who chose a risk before they became one takes it back.
    ...(selectedRisk && { risk_tolerance: isProvider ? null : selectedRisk }),
  };
}

export async function saveChoices(userId: string, state: OnboardingState, more = {}): Promise<void> {
  const row = { ...madeChoices(state), ...more, user_id: userId, updated_at: rightNow().toISOString() };
  const table = getBackendClient().from("user_preferences");
  // Each step has words of its own for a failure without a message.
  await savedRow(table.upsert(row, { onConflict: "user_id" }).select("user_id").maybeSingle(), "");
}

/** Gives the user the chosen role; it may be theirs already when they come back to the question. */
export async function saveRoleChoice(userId: string, state: OnboardingState): Promise<void> {
  const { selectedRole: role } = state;
  if (!role) return;
  const { error } = await getBackendClient().from("user_roles").insert({ user_id: userId, role }).select().single();
  if (error && !error.message.toLowerCase().includes("duplicate")) throw error;
  await saveChoices(userId, state);
}

export const finishOnboarding = (userId: string, state: OnboardingState) =>
  saveChoices(userId, state, { onboarding_completed: true });
