import { callFunction } from "~/core/backend/call-function";
import { say } from "~/core/say";

export interface DecisionMail {
  emailType: string;
  [fact: string]: string | undefined;
}

/**
 * Mails the person whom a decision is about, and tells staff that it is `done`. The decision stands even if the mail
 * can't be sent; `sent` is added only if it was.
 */
export const tellOfDecision = (mail: DecisionMail, done: string, sent?: string): Promise<void> => {
  const send = () => callFunction<{ sent?: false }>("send-subscription-email", { ...mail });
  // A second try does no harm: the mail may have gone out although no answer came, and the backend sends it only once.
  return send()
    .catch(send)
    .then(
      (answer) => say("success", sent && answer.sent !== false ? `${done}. ${sent}` : done),
      ({ message }: Error) => say("success", done, { description: `The email couldn't be sent: ${message}` }),
    );
};
