import type { User } from "@supabase/supabase-js";
import { useEffect, useEffectEvent } from "react";
import { useActivation } from "~/feed/activation/use-activation";
import { checkActivationNudge } from "./activation-nudge";
import { checkRetentionNudge } from "./retention-nudge";

/** Draws nothing. Looks after a while whether the user should be reminded of something. */
export function DashboardNudges({ user }: { user: User }) {
  const userId = user.id;
  const checklist = useActivation();
  const { steps, loading } = checklist;
  const remind = useEffectEvent(() => checkActivationNudge({ id: userId }, checklist));

  useEffect(() => {
    const timer = setTimeout(() => void checkRetentionNudge({ id: userId }), 10_000);
    return () => clearTimeout(timer);
  }, [userId]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each change of the checklist starts the time anew
  useEffect(() => {
    if (loading) return;
    const timer = setTimeout(() => void remind(), 5000);
    return () => clearTimeout(timer);
  }, [userId, steps, loading]);
  return null;
}
