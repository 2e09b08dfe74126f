/*
 * Takes a new password typed twice, checks it and saves it through the sign-in client. The request
 * starts only when the local checks pass, and a refusal by either the checks or the backend lands
 * in one state that names the field and the reason. That state marks the field and is handed to
 * `useRefusedField` along with the form. After a successful save the parent decides what comes
 * next.
 */
import { Lock } from "lucide-react";
import { type FormEvent, useRef, useState } from "react";
import { signInClient } from "~/core/backend/sign-in-client";
import { say } from "~/core/say";
import { PasswordField } from "../password-field";
import { validatePassword } from "../password-rules";
import { PasswordStrengthIndicator } from "../password-strength-indicator";
import { SubmitButton } from "../submit-button";
import { useRefusedField } from "../use-refused-field";

/** Sets a new password for the signed-in user. After a failure everything typed stays for another try. */
export function NewPasswordForm({ onSaved }: { onSaved: () => void }) {
  const [password, setPassword] = useState("");
  const [confirmation, setConfirmation] = useState("");
  const [isShown, setIsShown] = useState(false);
  const [isSaving, setIsSaving] = useState(false);
  // One object for both fields, so at most one is marked at a time. Refusing twice for the same
  // reason still changes the state, because each refusal is a new object.
  const [refusal, setRefusal] = useState<{ at: "password" | "confirmation"; reason: string } | null>(null);
  const form = useRef<HTMLFormElement>(null);
  useRefusedField(form, refusal);

  const refuse = (at: "password" | "confirmation", reason: string) => {
    setRefusal({ at, reason });
    say("error", reason);
  };
  // `name` is the key used in `refusal`, not the name of the input, which for the second field is
  // `confirm-password`.
  const field = (name: "password" | "confirmation", change: (text: string) => void) => ({
    isWrong: refusal?.at === name,
    reason: refusal?.at === name ? refusal.reason : "",
    onValueChange: (text: string) => {
      change(text);
      // Typing in either field clears the mark, since a mismatch shown at the confirmation can
      // also be mended in the first field.
      setRefusal(null);
    },
  });

  const save = async () => {
    setIsSaving(true);
    try {
      const { error } = await signInClient().updateUser({ password });
      // An error in the answer is blamed on the password field. A thrown one ends in `catch` and
      // marks no field.
      if (error) {
        refuse("password", error.message);
      } else {
        say("success", "Password updated successfully!");
        onSaved();
      }
    } catch {
      say("error", "An unexpected error occurred");
    }
    // Reached after success and failure alike, because `catch` swallows what was thrown. Otherwise
    // the button would stay busy and block another try.
    setIsSaving(false);
  };

  const submit = (event: FormEvent) => {
    event.preventDefault();
    // The rules come before the comparison: "abc" confirmed with "x" is reported as too short, not
    // as a mismatch.
    const [fault] = validatePassword(password).errors;
    if (fault) refuse("password", fault);
    else if (password !== confirmation) refuse("confirmation", "Passwords do not match");
    else void save();
  };

  // Both fields follow one `isShown`, though only the first is given the handler that switches it.
  const shared = { icon: Lock, autoComplete: "new-password", required: true, isShown };
  return (
    <form ref={form} method="post" onSubmit={submit} className="flex flex-col gap-4">
      <PasswordField
        {...shared}
        label="New Password"
        name="password"
        placeholder="Enter your new password"
        value={password}
        {...field("password", setPassword)}
        onShownChange={setIsShown}
      />
      <PasswordStrengthIndicator password={password} />
      <PasswordField
        {...shared}
        label="Confirm New Password"
        name="confirm-password"
        placeholder="Confirm your new password"
        value={confirmation}
        {...field("confirmation", setConfirmation)}
      />
      <SubmitButton isRunning={isSaving} runningLabel="Updating password...">
        Update Password
      </SubmitButton>
    </form>
  );
}
