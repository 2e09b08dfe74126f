/*
 * Picks what the sign-in card shows from the state held in entry. The view is decided first, and
 * mode counts only within the "form" view. The forms keep no values here: edits go back through
 * change, and submits and switches call entry's own functions, whose new state then selects the
 * next view.
 */
import { Smartphone } from "lucide-react";
import { AuthNoticePanel } from "./auth-notice-panel";
import { EmailAuthForm } from "./email-auth-form";
import { ForgotPasswordForm } from "./forgot-password-form";
import { OtherWaysIn } from "./other-ways-in";
import { PhoneSignInForm } from "./phone-sign-in-form";
import type { Entry } from "./use-entry";

/** The one form or notice that the card shows at a time. */
export function AuthView({ entry, returnTo }: { entry: Entry; returnTo: string | null }) {
  const { mode, view, values, busy, wrongFields, change, backToLogin } = entry;
  // Spread into each notice, so all of them lead back to the login form in the same way.
  const back = { backLabel: "Back to Login", onBack: backToLogin };
  // There is no default case, so a new view needs a case of its own here.
  switch (view) {
    case "verification-sent":
      return (
        <AuthNoticePanel
          title="Check Your Email"
          body="We sent a verification link to your email address. Click the link to verify your account."
          highlight={entry.verificationSentTo}
          footer="Did not receive the email? Check your spam folder or request a new one."
          actionLabel="Resend Email"
          onAction={entry.resend}
          isRunning={busy === "resend"}
          {...back}
        />
      );
    case "reset-sent":
      return (
        <AuthNoticePanel
          title="Check Your Email"
          body="We sent a password reset link to your email address."
          highlight={values.email}
          footer="Did not receive the email? Check your spam folder."
          {...back}
        />
      );
    case "sms-sent":
      return (
        <AuthNoticePanel
          icon={Smartphone}
          title="SMS Link Sent"
          body="We sent a sign-in link to your phone number."
          highlight={values.phone}
          {...back}
        />
      );
    case "forgot-password":
      return (
        <ForgotPasswordForm
          email={values.email}
          onEmailChange={(email) => change({ email })}
          onSubmit={entry.submitForgotPassword}
          onBack={backToLogin}
          isRunning={busy === "email"}
          isWrong={wrongFields.includes("email")}
        />
      );
    // In this view, busy does two jobs: a form shows itself as running only for its own action,
    // but is disabled during any. While busy is "resend", for instance, the email form would be
    // disabled without showing as running.
    case "form":
      if (mode === "phone") {
        return (
          <PhoneSignInForm
            phone={values.phone}
            onPhoneChange={(phone) => change({ phone })}
            onSubmit={entry.submitPhone}
            isRunning={busy === "phone"}
            disabled={busy !== "idle"}
          />
        );
      }
      // Phone mode has returned above, so the email form and the other ways in only get the
      // remaining modes.
      return (
        <>
          <EmailAuthForm
            mode={mode}
            values={values}
            onChange={change}
            usernameStatus={entry.usernameStatus}
            wrongFields={wrongFields}
            isRunning={busy === "email"}
            disabled={busy !== "idle"}
            onSubmit={entry.submitEmail}
            onForgotPassword={entry.openForgotPassword}
          />
          <OtherWaysIn mode={mode} returnTo={returnTo} onSwitch={entry.openMode} />
        </>
      );
  }
}
