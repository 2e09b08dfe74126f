import { type FormEvent, useState } from "react";
import { say } from "~/core/say";

/**
 * The state of a form that puts an address on the newsletter's list. The code that checks and sends it is fetched with
 * the first press.
 */
export function useSignUp(source: string, onDone?: () => void) {
  const [email, setEmail] = useState("");
  const [isBusy, setBusy] = useState(false);
  const [isDone, setDone] = useState(false);

  const submit = async (event: FormEvent) => {
    event.preventDefault();
    setBusy(true);
    try {
      const { addressFault, subscribe } = await import("./subscribe");
      const fault = addressFault(email);
      if (fault) return say("error", fault);
      await subscribe(email, source);
      setDone(true);
      say("success", "Welcome! Check your inbox.");
      onDone?.();
    } catch {
      say("error", "Something went wrong. Please try again.");
    } finally {
      setBusy(false);
    }
  };
  return { email, setEmail, isBusy, isDone, submit };
}
