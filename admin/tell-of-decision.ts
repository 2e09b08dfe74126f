import { callFunction } from "~/core/backend/call-function";
import { say } from "~/core/say";

export interface DecisionMail {
  emailType: string;
  [fact: string]: string | undefined;
}

/**
 * Writes to the person whom a decision is about, and says that it is `done`. The decision stands without its mail; that
 * it was `sent` is said only when it was.
 */
export const tellOfDecision = (mail: DecisionMail, done: string, sent?: string): Promise<void> => {
  const send = () => callFunction<{ sent?: false }>("send-subscription-email", { ...mail });
  // Only the answer may have been lost, and the mail goes out once however often it is asked for.
  return send()
    .catch(send)
    .then(
      (answer) => say("success", sent && answer.sent !== false ? `${done}. ${sent}` : done),
      ({ message }: Error) => say("success", done, { description: `The email couldn't be sent: ${message}` }),
    );
};
