/*
 * Draws the form that asks for a password reset mail. It keeps no state: the address and its
 * refusal come from the parent, and submitting or going back is reported to it.
 */
import { ArrowLeft } from "lucide-react";
import type { FormEvent } from "react";
import { Button } from "~/ui/button";
import { AuthField, type AuthFieldProps } from "../auth-field";
import { SubmitButton } from "../submit-button";

/**
 * Takes the two refusal props from the field's own type, so that they can be handed on without
 * conversion.
 */
interface ForgotPasswordFormProps extends Pick<AuthFieldProps, "isWrong" | "reason"> {
  email: string;
  onEmailChange: (email: string) => void;
  onSubmit: (event: FormEvent) => void;
  onBack: () => void;
  isRunning: boolean;
}

/**
 * `refusal` gathers whatever isn't named before it, so a prop added to the interface but not
 * listed here would end up on the email field.
 */
export function ForgotPasswordForm({
  email,
  onEmailChange,
  onSubmit,
  onBack,
  isRunning,
  ...refusal
}: ForgotPasswordFormProps) {
  // The back button needs `type="button"`, since a button in a form submits it by default.
  return (
    <form method="post" onSubmit={onSubmit} className="flex flex-col gap-4">
      <AuthField
        label="Email"
        type="email"
        name="email"
        autoComplete="email"
        placeholder="Enter your email address"
        required
        value={email}
        onValueChange={onEmailChange}
        {...refusal}
      />
      <SubmitButton isRunning={isRunning} runningLabel="Sending reset link...">
        Send Reset Link
      </SubmitButton>
      <Button variant="ghost" type="button" size="xl" className="h-11" onClick={onBack}>
        <ArrowLeft aria-hidden />
        Back to login
      </Button>
    </form>
  );
}
