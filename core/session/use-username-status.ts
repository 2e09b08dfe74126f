import { useEffect, useState } from "react";
import { getBackendClient } from "~/core/backend/client";
import { normalisedUsername, type UsernameStatus, usernameFormat } from "./username";

const pause = 400;

/**
 * The state of the handle in a field, asked for when the typing pauses. Any key press leaves the last answer at once.
 * `markTaken` is for a save that lost the handle after the check.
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
