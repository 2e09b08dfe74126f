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
 * Whether the user has finished the wizard, read anew at each visit. Null if that can't be read: they then see the
 * wizard, and the read is repeated until it succeeds.
 */
export const onboardingCompleted = (userId: string) =>
  queryOptions({
    queryKey: ["onboarding-completed", userId],
    // The wizard's own writes mustn't have this read again: after the last step it would lead the user away to the
    // wrong page.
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
 * Every write holds all choices made so far, so that a lost request loses none of them. A question without an answer is
 * left out, so that an earlier answer stays stored.
 */
export function madeChoices({ selectedRole, selectedInterests, selectedRisk }: OnboardingState) {
  const isProvider = selectedRole === "provider";
  return {
    ...(selectedRole && { primary_goal: isProvider ? "provide" : "follow" }),
    ...(selectedInterests.length > 0 && { interests: selectedInterests }),
    // Providers aren't asked about risk. An answer that somebody gave before they chose to be one is removed.
    ...(selectedRisk && { risk_tolerance: isProvider ? null : selectedRisk }),
  };
}

export async function saveChoices(userId: string, state: OnboardingState, more = {}): Promise<void> {
  const row = { ...madeChoices(state), ...more, user_id: userId, updated_at: rightNow().toISOString() };
  const table = getBackendClient().from("user_preferences");
  // Without a message here, each step shows its own.
  await savedRow(table.upsert(row, { onConflict: "user_id" }).select("user_id").maybeSingle(), "");
}

/** Gives the user the chosen role. They may hold it already, when they come back to the question. */
export async function saveRoleChoice(userId: string, state: OnboardingState): Promise<void> {
  const { selectedRole: role } = state;
  if (!role) return;
  const { error } = await getBackendClient().from("user_roles").insert({ user_id: userId, role }).select().single();
  if (error && !error.message.toLowerCase().includes("duplicate")) throw error;
  await saveChoices(userId, state);
}

export const finishOnboarding = (userId: string, state: OnboardingState) =>
  saveChoices(userId, state, { onboarding_completed: true });
