import { useEffect, useState } from "react";
import { getBackendClient } from "~/core/backend/client";
import { normalisedUsername, type UsernameStatus, usernameFormat } from "./username";

const pause = 400;

/**
 * The status of a handle that is being typed. The backend is asked when the typing pauses, and any change drops its
 * last answer. Call `markTaken` when somebody else has taken the handle between the check and the save.
 */
export function useUsernameStatus(text: string): { status: UsernameStatus; markTaken: () => void } {
  const [answer, setAnswer] = useState<{ text: string; status: UsernameStatus } | null>(null);
  const format = usernameFormat(text);

  useEffect(() => {
    if (usernameFormat(text)) return;
    let current = true;
    const timer = setTimeout(async () => {
      const { data, error } = await getBackendClient().rpc("check_username_availability", {
        proposed: normalisedUsername(text),
      });
      if (current) setAnswer({ text, status: (!error && (data as UsernameStatus)) || "idle" });
    }, pause);
    return () => {
      current = false;
      clearTimeout(timer);
      setAnswer(null);
    };
  }, [text]);

  return {
    status: format ?? (answer?.text === text ? answer.status : "checking"),
    markTaken: () => setAnswer({ text, status: "taken" }),
  };
}
