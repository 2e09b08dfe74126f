/*
 * Draws the form that asks for a sign-in link by text message. The number, its refusal and the
 * running state all belong to the parent, which also handles the submit.
 */
import type { FormEvent } from "react";
import { Soon } from "~/ui/soon";
import { AuthField, type AuthFieldProps } from "../auth-field";
import { SubmitButton } from "../submit-button";

interface PhoneSignInFormProps extends Pick<AuthFieldProps, "isWrong" | "reason"> {
  /**
   * Passed on as typed; this form neither strips the spaces nor checks for the country code that
   * its hint asks for.
   */
  phone: string;
  onPhoneChange: (phone: string) => void;
  onSubmit: (event: FormEvent) => void;
  isRunning: boolean;
  disabled: boolean;
}

/**
 * The remaining props, `isWrong` and `reason`, go to the phone field as they are.
 */
export function PhoneSignInForm({
  phone,
  onPhoneChange,
  onSubmit,
  isRunning,
  disabled,
  ...refusal
}: PhoneSignInFormProps) {
  // The refusal is spread last, so it would win over any prop of the same name above, such as the
  // link to the hint.
  return (
    <form method="post" onSubmit={onSubmit} className="flex flex-col gap-4">
      <div className="flex flex-col gap-2">
        <AuthField
          label="Phone Number"
          type="tel"
          name="phone"
          autoComplete="tel"
          placeholder="+1 234 567 8900"
          required
          value={phone}
          onValueChange={onPhoneChange}
          aria-describedby="phone-hint"
          {...refusal}
        />
        <p id="phone-hint" className="text-xs text-muted-foreground">
          Include your country code. We will send you a magic link via SMS. <Soon />
        </p>
      </div>
      <SubmitButton isRunning={isRunning} disabled={disabled} runningLabel="Sending SMS...">
        Send SMS Link
      </SubmitButton>
    </form>
  );
}
