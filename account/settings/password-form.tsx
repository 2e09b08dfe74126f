/*
 * Lets the user set a new password by typing it twice. Both entries live in local state;
 * submitting checks them in the page first, then sends only the password through one mutation.
 * Success closes the form through the same callback that cancelling uses, while a failure leaves
 * the form open with both entries still in it.
 */
import { useMutation } from "@tanstack/react-query";
import { type ComponentProps, type FormEvent, useId, useState } from "react";
import { validatePassword } from "~/auth/password-rules";
import { PasswordStrengthIndicator } from "~/auth/password-strength-indicator";
import { say } from "~/core/say";
import { useSafeTranslations } from "~/core/translation";
import { formFieldStyle } from "~/ui/field-style";
import { Input } from "~/ui/input";
import { Label } from "~/ui/label";
import { changeAccount } from "./change-account";
import { FoldedFormButtons } from "./folded-form-buttons";

export function PasswordForm({ onClose }: { onClose: () => void }) {
  const t = useSafeTranslations("settings");
  const [password, setPassword] = useState("");
  const [confirmation, setConfirmation] = useState("");
  const change = useMutation({
    mutationFn: () => changeAccount({ password }),
    onSuccess: onClose,
    meta: { changes: [], done: "Password updated successfully", failed: "Failed to update password" },
  });
  const submit = (event: FormEvent) => {
    // Without this the browser would submit the form by itself and load the page anew.
    event.preventDefault();
    // The password rules go first, and only the first of their errors is told; the two entries are
    // compared only when there is none. For two equal entries that pass the rules the expression
    // ends as false, so the mutation starts.
    const fault = validatePassword(password).errors[0] ?? (password !== confirmation && "Passwords do not match");
    if (fault) say("error", fault);
    else change.mutate();
  };
  return (
    <form noValidate onSubmit={submit} className="flex flex-col gap-3">
      <NewPassword
        label={t("security.newPassword")}
        placeholder="Min. 8 characters"
        value={password}
        onChange={({ target }) => setPassword(target.value)}
      />
      <PasswordStrengthIndicator password={password} />
      <NewPassword
        label={t("security.confirmPassword")}
        placeholder="Confirm password"
        value={confirmation}
        onChange={({ target }) => setConfirmation(target.value)}
      />
      <FoldedFormButtons onCancel={onClose} isBusy={change.isPending} busyLabel={t("security.updating")}>
        {t("security.updatePassword")}
      </FoldedFormButtons>
    </form>
  );
}

/**
 * The fixed props come after the spread ones, so a caller can't make the entry readable by passing
 * another type. useId gives each of the two fields its own id, which ties the label to the right
 * input.
 */
function NewPassword({ label, ...input }: { label: string } & ComponentProps<typeof Input>) {
  const field = useId();
  return (
    <div className="flex flex-col gap-1.5">
      <Label htmlFor={field}>{label}</Label>
      <Input {...input} id={field} type="password" autoComplete="new-password" className={formFieldStyle} />
    </div>
  );
}
