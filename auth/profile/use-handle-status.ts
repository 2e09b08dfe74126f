import { useEffect, useState } from "react";
import { getBackendClient } from "~/core/backend/client";
import { type HandleStatus, isTooShort } from "./handle-field-rules";

const pause = 400;

async function isTaken(handle: string, userId: string): Promise<boolean> {
  const profiles = getBackendClient().from("profiles");
  const others = profiles.select("user_id").eq("username", handle).neq("user_id", userId);
  // If this read fails, the handle counts as free, since the backend checks it again when it is saved.
  const { data } = await others.limit(1).maybeSingle();
  return data !== null;
}

/** Looks a handle up when the typing pauses. `typed` is null as long as the field is untouched. */
export function useHandleStatus(typed: string | null, own: string, userId: string): HandleStatus {
  const [answer, setAnswer] = useState<{ handle: string; status: HandleStatus } | null>(null);

  useEffect(() => {
    if (!typed || isTooShort(typed)) return;
    let current = true;
    const answerWith = (status: HandleStatus) => current && setAnswer({ handle: typed, status });
    const timer = setTimeout(async () => {
      if (typed === own) return answerWith("available");
      answerWith("checking");
      answerWith((await isTaken(typed, userId)) ? "taken" : "available");
    }, pause);
    return () => {
      current = false;
      clearTimeout(timer);
      setAnswer(null);
    };
  }, [typed, own, userId]);

  return answer && answer.handle === typed ? answer.status : "idle";
}
