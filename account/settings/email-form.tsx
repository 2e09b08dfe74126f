/*
 * Takes a new email address, checks its shape and asks the sign-in service for the change. The
 * field keeps the text as typed, while a trimmed copy is what gets tested and sent. A malformed
 * address ends in a notice without a request. Success closes the form, and a failure leaves it
 * open with the text in place.
 */
import { useMutation } from "@tanstack/react-query";
import { type FormEvent, useId, useState } from "react";
import { say } from "~/core/say";
import { useSafeTranslations } from "~/core/translation";
import { formFieldStyle } from "~/ui/field-style";
import { Input } from "~/ui/input";
import { Label } from "~/ui/label";
import { changeAccount } from "./change-account";
import { FoldedFormButtons } from "./folded-form-buttons";

const address = /^[^\s@]+@[^\s@]+\.[^\s@]+$/;

/** Asks for another address, which holds once the link that goes there is opened. */
export function EmailForm({ onClose }: { onClose: () => void }) {
  const auth = useSafeTranslations("auth");
  const field = useId();
  const [typed, setTyped] = useState("");
  // Worked out at each render, so a pasted address with spaces around it passes, and a field of
  // spaces counts as empty.
  const email = typed.trim();
  const change = useMutation({
    mutationFn: () => changeAccount({ email }),
    onSuccess: onClose,
    meta: {
      changes: [],
      done: "Confirmation email sent. Please confirm to complete the change.",
      failed: "Failed to update email",
    },
  });
  // The form has `noValidate`, so the browser's own email check stays out of the way and this test
  // decides.
  const submit = (event: FormEvent) => {
    event.preventDefault();
    if (address.test(email)) change.mutate();
    else say("error", "Please enter a valid email address");
  };
  return (
    <form noValidate onSubmit={submit} className="flex flex-col gap-3">
      <div className="flex flex-col gap-1.5">
        <Label htmlFor={field}>{auth("enterEmailAddress", { defaultValue: "New Email Address" })}</Label>
        <Input
          id={field}
          type="email"
          autoComplete="email"
          placeholder="Enter new email"
          className={formFieldStyle}
          value={typed}
          onChange={({ target }) => setTyped(target.value)}
        />
      </div>
      <FoldedFormButtons onCancel={onClose} isBusy={change.isPending} busyLabel="Sending..." disabled={email === ""}>
        Send Confirmation
      </FoldedFormButtons>
    </form>
  );
}
