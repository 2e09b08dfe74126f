import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { TablesInsert } from "~/core/backend/database.gen";
import { oneOrNone, savedRow } from "~/core/backend/rows";
import { accountKeys } from "../keys";
import type { OnboardingState } from "./steps";

async function readCompleted(userId: string): Promise<boolean> {
  const preferences = getBackendClient().from("user_preferences");
  const row = await oneOrNone(preferences.select("onboarding_completed").eq("user_id", userId).maybeSingle());
  return row?.onboarding_completed === true;
}

/** Whether the user has been through the wizard. Asked anew at each visit; who can't be looked up gets the wizard. */
export const onboardingCompleted = (userId: string) =>
  queryOptions({
    queryKey: [...accountKeys.onboardingCompleted, userId],
    queryFn: () =>
      readCompleted(userId).catch((error) => {
        console.error("[onboarding] preflight failed", error);
        return false;
      }),
    gcTime: 0,
  });

type Preferences = Omit<TablesInsert<"user_preferences">, "user_id" | "updated_at">;

async function savePreferences(userId: string, preferences: Preferences): Promise<void> {
  const row = { ...preferences, user_id: userId, updated_at: new Date().toISOString() };
  const table = getBackendClient().from("user_preferences");
  // Each step has words of its own for a failure without a message.
  await savedRow(table.upsert(row, { onConflict: "user_id" }).select("user_id").maybeSingle(), "");
}

/** Gives the user the chosen role; it may be theirs already when they come back to the question. */
export async function saveRoleChoice(userId: string, state: OnboardingState): Promise<void> {
  const { selectedRole: role, selectedInterests, selectedRisk } = state;
  if (!role) return;
  const { error } = await getBackendClient().from("user_roles").insert({ user_id: userId, role }).select().single();
  if (error && !error.message.toLowerCase().includes("duplicate")) throw error;
  await savePreferences(userId, {
    primary_goal: role === "provider" ? "provide" : "follow",
    interests: selectedInterests,
    risk_tolerance: role === "provider" ? null : selectedRisk,
  });
}

export const saveMarketsAndRisk = (userId: string, { selectedInterests, selectedRisk }: OnboardingState) =>
  savePreferences(userId, { interests: selectedInterests, risk_tolerance: selectedRisk });

export const finishOnboarding = (userId: string) => savePreferences(userId, { onboarding_completed: true });
